/*
 * Takes pictures of the card collection, of the panels of an owned and an unowned card, and of the
 * zoomed card. Scripts mostly tap through the pages, but GearUp and AdornCards first change the
 * player's cards through the game's own services, so that seals, items and dice are there to be
 * seen. Those changes look cards up in the local collection, so the cards they name have to be in
 * the JSON state that VisitCollection gives to the visit.
 */
#include "app/visits/tour.hpp"
#include "contracts/shop/services/i_item_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/zoom/big_card.hpp"

namespace zolvek::app {

// With a seal, an item and a die.
static std::string GearUp(Visitor& visitor, int32_t cardId) {
  auto owned = system::Get<AshvarKradel::Player::IPlayerCardCollectionService>();
  auto items = system::Get<AshvarKradel::item::IItemService>();
  // The map is keyed by card id, while sealing and equipping take the Id of the owned copy. The
  // card must be among the player's cards, as 183 is in the state of collection/zoom.
  int32_t copy = owned->LocalPlayerCardsByCardId().at(cardId)->Id;
  owned->ChangeSealOnCardTo(copy, AshvarKradel::SealState::SHIELD);
  items->AskToEquipItemOnPlayerCard(items->GetItemFromId(1), items->GetOffensiveItemSlot(), copy);
  // The item is only asked for above, so this leaves a second for it before the die is added.
  visitor.Wait(1);
  owned->AddDiceToCardWithId(cardId);
  return std::to_string(copy);
}

static void SeeZoomedCard(Visitor& visitor) {
  // GearUp runs before the zoom opens, as its result is the argument: the copy's id as text, not
  // the card id 183.
  ui::popup::BigCard::ZoomCard(GearUp(visitor, 183), true);
  visitor.Save("card-zoom");
  visitor.Tap("card/zoom/skills");
  visitor.Save("card-zoom-description");
  visitor.Tap("card/zoom/buffs/buff");
  visitor.Save("card-zoom-seal");

  // This is the card inside the open zoom. The callback below keeps the bare pointer, so the zoom
  // has to stay open until the strip is saved.
  ui::card::CardVisual* card = system::Get<controller::BigCardController>()->BigCard().Card();
  // The new seal is put on inside the callback handed to AcquireSeal. It is STRENGTH, whereas
  // GearUp gave SHIELD, so the change can be seen.
  card->AcquireSeal({card, [card] {
                       constexpr auto kSeal = AshvarKradel::SealState::STRENGTH;
                       auto* buffs = ui::buffRetriever::BuffInfoRetriever::Instance();
                       card->ChangeCardSealWithAnimation(kSeal, buffs->GetBonusOfSeal(kSeal));
                     }});
  visitor.SaveStrip("card-gets-a-seal", 1.2, 6);
}

// As after some weeks of play.
static void AdornCards(Visitor& visitor) {
  using enum AshvarKradel::SealState;
  auto owned = system::Get<AshvarKradel::Player::IPlayerCardCollectionService>();
  auto& cards = owned->LocalPlayerCardsByCardId();
  // The first pair spells out its type and the plain braces after it take the same one. All four
  // cards are in the state of collection/page.
  for (auto [card, seal] : {std::pair{143, DMG}, {173, SHIELD}, {223, STRENGTH}, {233, RESILIENCE}})
    owned->ChangeSealOnCardTo(cards.at(card)->Id, seal);
  visitor.Wait(1);
  // Set directly on the local entry, whereas the seals and the die go through the service.
  cards.at(252)->NewStat = true;
  owned->AddDiceToCardWithId(173);
}

static void SeeCollectionPage(Visitor& visitor) {
  // The cards are changed before the tab is opened, so the page is first shown with the changes
  // made.
  AdornCards(visitor);
  visitor.Tap("cards tab");
  visitor.Save("collection");
  visitor.Tap("_COLLECTION_FILTERS");
  visitor.Tap("filters/_FILTER_CLASS");
  visitor.Save("collection-filters");
  visitor.Tap("filters/_FILTER_LEVEL");
  visitor.Tap("filters/option 3");
  visitor.Save("collection-filters-level");
  visitor.Tap("_FILTER_SEE_CARDS");
  // Card 111 can be removed here because it is in the second slot of deck 1, the active one.
  visitor.Tap("deck/card 111/remove");
  visitor.Save("collection-filtered");
  visitor.Tap("_COLLECTION_CHANGE");
  visitor.Save("collection-decks");
}

static void GoToPanel(Visitor& visitor, const char* arrow, int steps = 1) {
  for (int step = 0; step < steps; ++step) {
    visitor.Tap(arrow);
    // Lets the panel settle, so that the next tap or picture does not meet it halfway.
    visitor.Wait(0.5);
  }
}

static void SeeItems(Visitor& visitor) {
  visitor.Tap("slot 1/empty");
  visitor.Tap("item 1");
  visitor.Save("item-list");
  visitor.Tap("bubble/_SACRIFICE");
  visitor.Save("item-question");
  // Turns the sacrifice down, which keeps the item for the equipping that follows.
  visitor.Tap("question/_ANNULER");
  visitor.Tap("_ITEMS_EQUIP");
  visitor.WaitFor("slot 1/item");
  visitor.Save("detail-items");
  visitor.Tap("slot 1/item");
  visitor.Wait(1);
  visitor.Save("item-upgrader");
  visitor.PressBackKey();
}

static void SeeCardDetail(Visitor& visitor) {
  visitor.Tap("cards tab");
  visitor.Tap("grid/card 183");
  visitor.Save("detail-level-3");
  for (const char* picture : {"detail-level-2", "detail-level-1"}) {
    GoToPanel(visitor, "previous");
    visitor.Save(picture);
  }
  // The loop above went back twice, from level 3 to level 1. Three steps forward pass levels 2 and
  // 3 and end on the items.
  GoToPanel(visitor, "next", 3);
  SeeItems(visitor);
  GoToPanel(visitor, "next");
  visitor.Save("detail-statistics");
  visitor.Tap("nemesis/card icon");
  visitor.Save("shop-card-to-buy");
  visitor.PressBackKey();
  GoToPanel(visitor, "next");
  visitor.Save("detail-seals");
  visitor.Tap("seals/seal 5");
  visitor.Wait(1.5);
  visitor.Save("seal-popup");
  visitor.Tap("_SEAL_MORE");
  visitor.Save("shop-fragments");
}

static void SeeCardNotOwned(Visitor& visitor) {
  visitor.Tap("cards tab");
  visitor.ScrollTo("grid/card 141");
  visitor.Save("collection-not-owned");
  visitor.Tap("grid/card 141");
  visitor.Save("detail-not-owned");
  // Two steps lead to level 3, so this card opens on level 1, unlike card 183 above.
  GoToPanel(visitor, "next", 2);
  visitor.Save("detail-not-owned-level-3");
}

void VisitCollection(Tour& tour) {
  // The decks also use 101, 111, 121, 131 and 151, which the cards list does not name.
  tour.FromHome(
      "collection/page", SeeCollectionPage,
      R"({"name": "Mirelle", "level": 27, "cards": [143, 163, 173, 183, 193, 202, 223, 233, 243, 252],
      "fragments": {"3": 200, "4": 200, "5": 200, "6": 200}, "set": {"decks": {"active_deck": 1, "decks": {
        "1": {"deck_slot": 1, "card_slots": [143, 111, 233, 202, 173]},
        "2": {"deck_slot": 2, "card_slots": [183, 163, 223, 121, 252]},
        "3": {"deck_slot": 3, "card_slots": [243, 193, 101, 131, 151]}}}}})");
  tour.FromHome("collection/detail", SeeCardDetail, R"({"cards": [183], "items": [2, 3, 7, 1, 2],
      "fragments": {"2": 40, "3": 120, "4": 20, "5": 200, "7": 230, "8": 70}, "set": {
      "card_statistics": {"183": {"nb_kills": 12, "max_degats": 23, "cumul_degats": 218,
                                  "beaten": {"101": 5, "141": 4, "202": 3}, "beaten_by": {"133": 2}}}}})");
  tour.FromHome("collection/not-owned", SeeCardNotOwned);
  tour.FromHome("collection/zoom", SeeZoomedCard, R"({"cards": [183]})");
}

}  // namespace zolvek::app
