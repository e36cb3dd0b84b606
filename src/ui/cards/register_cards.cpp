#include "ui/cards/register_cards.hpp"

#include "system/scene/registration.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace AshvarKradel {

void RegisterCards(zolvek::system::scene::Registration& registration) {
  registration.System<zolvek::ui::cardRetriever::CardInfosRetriever>();
}

}  // namespace AshvarKradel
