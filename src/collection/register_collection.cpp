#include "collection/register_collection.hpp"

#include "collection/detail/card_collection_overview_ui_controller.hpp"
#include "collection/page/collection_page_ui_controller.hpp"
#include "collection/player_card_collection_service.hpp"
#include "collection/seal/apply_seal_popup.hpp"
#include "collection/trophy_service.hpp"
#include "contracts/collection/scenes.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Collection {

using namespace zolvek::controller;

void RegisterCollection(zolvek::system::scene::Registration& registration) {
  registration.Service<Contents::PlayerCardCollectionService>();
  registration.Service<Contents::TrophyService>();
  registration.Scenes(zolvek::system::scene::MainMenuContext(), 1,
                      {{CollectionPageScene(), BuildCollectionPageScene},
                       {CardDetailScene(), BuildCardDetailScene},
                       {ApplySealScene(), zolvek::ui::popup::applySeal::BuildApplySealScene}});
}

}  // namespace AshvarKradel::Collection
