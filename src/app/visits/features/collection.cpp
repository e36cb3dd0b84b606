#include "app/visits/tour.hpp"
#include "contracts/shop/i_item_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/zoom/big_card.hpp"

namespace zolvek::app {

// With a seal, an item and a die.
static std::string GearUp(Visitor& visitor, int32_t cardId) {
  auto owned = system::Get<AshvarKradel::Player::IPlayerCardCollectionService>();
  auto items = system::Get<AshvarKradel::item::IItemService>();
  int32_t copy = owned->LocalPlayerCardsByCardId().at(cardId)->Id;
  owned->ChangeSealOnCardTo(copy, AshvarKradel::SealState::SHIELD);
  items->AskToEquipItemOnPlayerCard(items->GetItemFromId(1), items->GetOffensiveItemSlot(), copy);
  visitor.Wait(1);
  owned->AddDiceToCardWithId(cardId);
  return std::to_string(copy);
}

static void SeeZoomedCard(Visitor& visitor) {
  ui::popup::BigCard::ZoomCard(GearUp(visitor, 183), true);
  visitor.Save("card-zoom");
  visitor.Tap("card/zoom/skills");
  visitor.Save("card-zoom-description");
  visitor.Tap("card/zoom/buffs/buff");
  visitor.Save("card-zoom-seal");

  ui::card::CardVisual* card = system::Get<controller::BigCardController>()->BigCard().Card();
  card->AcquireSeal({card, [card] {
                       constexpr auto kSeal = AshvarKradel::SealState::STRENGTH;
                       auto* buffs = ui::buffRetriever::BuffInfoRetriever::Instance();
                       card->ChangeCardSealWithAnimation(kSeal, buffs->GetBonusOfSeal(kSeal));
                     }});
  visitor.SaveStrip("card-gets-a-seal", 1.2, 6);
}

void VisitCollection(Tour& tour) {
  tour.FromHome("collection/zoom", SeeZoomedCard, R"({"cards": [183]})");
}

}  // namespace zolvek::app
