#include "collection/register_collection.hpp"

#include "collection/player_card_collection_service.hpp"
#include "collection/trophy_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Collection {

void RegisterCollection(zolvek::system::scene::Registration& registration) {
  registration.Service<Contents::PlayerCardCollectionService>();
  registration.Service<Contents::TrophyService>();
}

}  // namespace AshvarKradel::Collection
