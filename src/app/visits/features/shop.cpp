/*
 * Pictures the shop, its boosters, the reveal of what was bought and the chest after a match. What
 * comes out of a booster or a chest is laid down in JSON, partly in the state in VisitShop and
 * partly sent during the visit. The picture names in the scripts follow the order of those prizes,
 * so a change to one list needs the same change in the other.
 */
#include "app/visits/one_sided_match.hpp"
#include "app/visits/table_player.hpp"
#include "app/visits/tour.hpp"

namespace zolvek::app {

static void SeeShopPage(Visitor& visitor) {
  visitor.Tap("shop tab");
  visitor.WaitFor("booster 1");
  visitor.Save("shop-page");
  visitor.Tap("booster 8");
  visitor.Save("shop-booster-limited");
  visitor.Tap("close");
  for (auto [booster, name] : {std::pair{"booster 3", "seals"}, {"booster 1", "cards"}}) {
    visitor.Tap(booster);
    visitor.Save(std::string("shop-booster-") + name);
    visitor.Tap("_BOOSTER_CONTENTS");
    visitor.Tap("next");
    visitor.Save(std::string("shop-contents-") + name);
    // Returns to the shop page, where the next turn of the loop taps its booster.
    visitor.Tap("back");
  }
}

static void SeeOtherPurchases(Visitor& visitor) {
  visitor.Tap("menu/header/coins");
  visitor.Save("shop-coins");
  visitor.Tap("close");
  visitor.Tap("_HOME_SETTINGS");
  visitor.Tap("_OPTIONS_EMOTES");
  visitor.Tap("emote 2/_EMOTE_DISABLE");
  visitor.Save("shop-emotes");
}

static void SaveReward(Visitor& visitor, const std::string& name) {
  // A reward is offered with either button, so both count as its arrival.
  visitor.WaitUntil("a reward", [&] { return visitor.hand.CanTap("take") || visitor.hand.CanTap("sell"); });
  visitor.Wait(1);
  visitor.Save("shop-reveal-" + name);
  // Taking or selling clears the reward, and a caller's next SaveReward then meets the following
  // one.
  if (!visitor.TapIfThere("take")) visitor.Tap("sell");
}

static void BuyFirstBooster(Visitor& visitor) {
  // Opens the tab each time, so that a purchase can follow the reveal of the one before.
  visitor.Tap("shop tab");
  visitor.Tap("booster 1/price");
  visitor.Tap("_OUI");
}

static void SeeNewCard(Visitor& visitor) {
  BuyFirstBooster(visitor);
  visitor.SaveStrip("shop-doors", 1.05, 12);
  visitor.SaveStrip("shop-prize-arrives", 1.55, 12);
  SaveReward(visitor, "new");
  visitor.SaveStrip("shop-prize-leaves", 0.8);
}

// The third double of a card raises it.
static void SeeCardRise(Visitor& visitor) {
  // One purchase for each of the five prizes in shop/doubles: 101, 101, 101, 103, 101. The third
  // 101 is thus the fusion, 103 the evolution and the last 101 the highest level.
  for (std::string card : {"double", "second-double", "fusion", "evolution", "highest-level"}) {
    BuyFirstBooster(visitor);
    SaveReward(visitor, card);
    if (card == "fusion") visitor.SaveStrip("shop-cards-fuse", 1.2, 12);
  }
}

static void SeePack(Visitor& visitor) {
  BuyFirstBooster(visitor);
  // Says what the contents pack holds, and must arrive before that is revealed. The eight names
  // below are the six prizes of shop/rewards followed by these two entries. The names differ from
  // the types: cash is saved as "coins", and coins as "vorn".
  visitor.TellServer("state", R"({"packs": [[{"type": "booster", "id_booster": 3, "quantity": 1},
      {"type": "contents_pack", "id_contents_pack": 1, "revision": 1, "quantity": 1}]]})");
  for (const char* reward : {"coins", "vorn", "seal", "item", "saver", "die", "booster", "pack"})
    SaveReward(visitor, reward);
}

static void SeeChest(Visitor& visitor) {
  visitor.TellServer("rig", OneSidedMatch(dice::Face::Black, dice::Face::Yellow));
  visitor.Tap("_HOME_FIGHT");
  TablePlayer(visitor).PlayMatch();
  visitor.Tap("_RESULT_OPEN_CHEST");
  // The visit starts with 0 keys, so opening the chest brings up the refill; the 500 coins are
  // there to pay for it.
  visitor.WaitFor("refill");
  visitor.Save("shop-out-of-keys");
  // The five prizes are set before the refill, so they are known when the chest opens.
  visitor.TellServer("state", R"({"chest": [{"type": "seal", "id_seal": 5, "quantity": 30},
      {"type": "seal", "id_seal": 3, "quantity": 20}, {"type": "currency", "currency": "cash", "quantity": 150},
      {"type": "currency", "currency": "cash", "quantity": 600}, {"type": "seal", "id_seal": 8, "quantity": 20}]})");
  visitor.Tap("refill");
  visitor.Tap("_OUI");
  visitor.WaitFor("_MELANGER");
  visitor.Save("shop-chest");
  visitor.Tap("_MELANGER");
  visitor.SaveStrip("shop-chest-shuffles", 0.8);
  visitor.Save("shop-chest-closed");
  visitor.Tap("box 2");
  // Leaves the box time to open before its contents are pictured.
  visitor.Wait(2.2);
  visitor.Save("shop-loot");
  visitor.Tap("_PRIZE_COLLECT");
  visitor.Save("shop-chest-opened");
}

void VisitShop(Tour& tour) {
  tour.FromHome("shop/page", SeeShopPage);
  tour.FromHome("shop/purchases", SeeOtherPurchases);
  tour.FromHome("shop/new-card", SeeNewCard, R"({"prizes": [[{"type": "card", "id_card": 141}]]})");
  tour.FromHome("shop/doubles", SeeCardRise, R"({"cash": 9000, "prizes": [[{"type": "card", "id_card": 101}],
      [{"type": "card", "id_card": 101}], [{"type": "card", "id_card": 101}], [{"type": "card", "id_card": 103}],
      [{"type": "card", "id_card": 101}]]})");
  tour.FromHome("shop/rewards", SeePack, R"({"cash": 9000, "prizes": [[
      {"type": "currency", "currency": "cash", "quantity": 1200},
      {"type": "currency", "currency": "coins", "quantity": 30}, {"type": "seal", "id_seal": 3, "quantity": 50},
      {"type": "item", "item_id": 3, "quantity": 2}, {"type": "effect", "quantity": 200000},
      {"type": "card_extra_dice", "id_card": 101, "quantity": 1}]]})");
  tour.FromHome("shop/chest", SeeChest, R"({"coins": 500, "keys": 0})");
}

}  // namespace zolvek::app
