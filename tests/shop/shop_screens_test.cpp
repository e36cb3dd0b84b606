#include <random>

#include "contracts/match/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "contracts/shop/card_to_buy.hpp"
#include "contracts/shop/hard_to_product.hpp"
#include "contracts/shop/scenes.hpp"
#include "server/world/goods.hpp"
#include "shop/page/card_shop_product_base.hpp"
#include "support/wanderer.hpp"
#include "support/whole_client.hpp"
#include "system/screens/show.hpp"

using server::Fault;
using namespace zolvek::controller;
namespace ui = zolvek::ui;

namespace {

struct Customer : InMenu {
  using InMenu::InMenu;

  void Buy(int booster) {
    Tap("shop tab");
    Tap("booster " + std::to_string(booster) + "/price");
    Tap("_OUI");
  }
  void TapTwice(std::string_view control) {
    Tap(control);
    Wait(0.05);
    TapIfThere(control);
  }
  void ShowResultWithChest() {
    ui::Parameter<ui::pastgamepreview::EndGamePreviewSceneParameter>().HasGainedChestReward = true;
    ui::Run({{&EndGameScene()}, {&EndGameScene()}, {&FooterScene(), &HeaderScene()}});
    Tap("_RESULT_OPEN_CHEST");
  }
  void ExpectBalances(int32_t cash, int32_t coins) {
    EXPECT_EQ(OnServer("cash").AsInt(), cash);
    EXPECT_EQ(OnServer("coins").AsInt(), coins);
    EXPECT_TRUE(Shows("menu/header/coins", cash));
    EXPECT_TRUE(Shows("menu/header/vorn", coins));
  }
  bool Owns(int32_t card) {
    engine::Value cards = OnServer("cartes_player");
    for (auto& [key, owned] : cards.AsTable())
      if (owned["id_carte"].AsInt() == card) return true;
    return false;
  }
  testing::AssertionResult IsBackInTheShop() { return CanTap("booster 1/price"); }
};

std::string Winning(const std::string& prizes) {
  return R"({"cash": 2000, "coins": 100, "prizes": [)" + prizes + "]}";
}
std::string CardPrize(int id) {
  return R"([{"type": "card", "id_card": )" + std::to_string(id) + "}]";
}

}  // namespace

// ---- the reveal

TEST(RevealScreen, EachRewardTakesOnePressAndLeadsBackToTheShop) {
  Customer client(Winning(R"([{"type": "currency", "currency": "cash", "quantity": 300},
      {"type": "seal", "id_seal": 5, "quantity": 50}, {"type": "card", "id_card": 141}])"));
  client.Buy(1);
  EXPECT_TRUE(client.Shows("shop/reveal/amount", 300));
  client.TapTwice("_CONTINUE");
  EXPECT_TRUE(client.Reads("250/200"));
  client.TapTwice("_CONTINUE");
  client.TapTwice("_REVEAL_KEEP");
  EXPECT_TRUE(client.IsBackInTheShop());
  EXPECT_TRUE(client.Owns(141));
  client.ExpectBalances(1800, 100);
}

TEST(RevealScreen, ACardIsRerolledAndARerollThatFailsGivesTheChoiceBack) {
  Customer client(R"({"cash": 2000, "coins": 100, "luck": 1, "prizes": [)" + CardPrize(141) + "]}");
  client.Buy(1);
  client.server->faults.Next(Fault::Cut, "BoutiqueGateway_boosterRetry", 5);
  client.Tap("reroll");
  client.TapTwice("reroll");
  EXPECT_TRUE(client.CanTap("take"));
  EXPECT_FALSE(client.hand.Sees("reroll"));
  client.Tap("take");
  EXPECT_TRUE(client.IsBackInTheShop());
  client.ExpectBalances(1250, 100);
}

TEST(RevealScreen, ADoubleIsSoldOnce) {
  Customer client(Winning(CardPrize(101)));
  client.Buy(1);
  client.TapTwice("sell");
  EXPECT_TRUE(client.IsBackInTheShop());
  client.ExpectBalances(1700, 100);
}

TEST(RevealScreen, AFailedPurchaseOrConversionLeadsOn) {
  Customer client(Winning(CardPrize(101)));
  client.server->faults.Next(Fault::Refuse, "BoutiqueGateway_boosterOuvrir", 6);
  client.Buy(1);
  EXPECT_TRUE(client.Reads("_CONNEXION_ERROR"));
  client.Wait(0.5);
  client.PressBackKey();
  client.Wait(0.5);
  client.TapIfThere("_BTN_OK");
  EXPECT_TRUE(client.IsBackInTheShop());

  client.server->faults.Next(Fault::Refuse, "BoutiqueGateway_boosterConvertirXP", 5);
  client.Buy(1);
  client.Tap("_REVEAL_GAIN_XP");
  client.Tap("_CONTINUE");
  client.Tap("_REVEAL_GAIN_XP");
  EXPECT_TRUE(client.IsBackInTheShop());
  client.ExpectBalances(1500, 100);
}

struct HurriedShopping : testing::TestWithParam<uint32_t> {};

// He taps whatever is there, twice, while a call goes wrong; his client is restarted at some moment.
TEST_P(HurriedShopping, IsChargedOnceAndRewardedOnce) {
  std::mt19937 luck(GetParam());
  Customer client(Winning(
      R"([{"type": "currency", "currency": "coins", "quantity": 7}, {"type": "card", "id_card": 141}])"));
  const char* calls[] = {"boosterOuvrir", "boosterRecupererCarte", "boosterEnCours"};
  const Fault faults[] = {Fault::Garbage, Fault::Cut, Fault::Late, Fault::Refuse};
  client.server->faults.Next(faults[GetParam() % 4], std::string("BoutiqueGateway_") + calls[GetParam() % 3],
                             2);
  client.Tap("shop tab");
  client.TapTwice("booster 1/price");
  client.TapTwice("_OUI");
  client.WaitUntil("he has paid", [&] { return client.OnServer("cash").AsInt() != 2000; });
  for (uint32_t taps = luck() % 16; taps > 0; --taps) {
    client.TapIfThere("take");
    client.Wait(0.5);
  }
  client.Restart();
  client.GoHome();
  client.Wait(4);
  client.GoHome();
  client.Tap("shop tab");
  EXPECT_TRUE(client.IsBackInTheShop());
  EXPECT_TRUE(client.Owns(141));
  client.ExpectBalances(1500, 107);
}
INSTANTIATE_TEST_SUITE_P(Seeds, HurriedShopping, testing::Range(0u, 6u));

// ---- the chest

TEST(ChestScreen, TheFirstBoxIsFreeAndTheNextCostsItsPrice) {
  Customer client(
      R"({"cash": 0, "coins": 19, "chest": [{"type": "currency", "currency": "cash", "quantity": 150},
      {"type": "currency", "currency": "cash", "quantity": 150}, {"type": "currency", "currency": "cash", "quantity": 150}]})");
  client.ShowResultWithChest();
  client.Tap("_MELANGER");
  client.Tap("box 1");
  client.TapTwice("_PRIZE_COLLECT");
  client.Tap("box 2");
  client.Tap("_OUI");
  client.TapTwice("_PRIZE_COLLECT");
  client.Tap("box 3");
  client.Tap("_OUI");
  EXPECT_TRUE(client.Reads("_NOT_ENOUGH_VORN"));
  client.Tap("_BTN_OK");
  client.Tap("_CONTINUER");
  EXPECT_TRUE(client.ComesHome());
  client.ExpectBalances(300, 0);
}

TEST(ChestScreen, WhatGoesToTheRevealComesBackToTheChest) {
  for (std::string box : {R"({"type": "card", "id_card": 141})", R"({"type": "booster", "id_booster": 1})",
                          R"({"type": "jackpot", "id_booster": 9})"}) {
    Customer client(R"({"prizes": [)" + CardPrize(141) + R"(], "chest": [)" + box + "]}");
    client.ShowResultWithChest();
    client.Tap("_MELANGER");
    client.Tap("box 1");
    if (box.find("booster") != std::string::npos) client.Tap("_LOOT_OPEN");
    client.Tap("_REVEAL_KEEP");
    client.Tap("_CONTINUER");
    EXPECT_TRUE(client.ComesHome()) << box;
    EXPECT_TRUE(client.Owns(141)) << box;
  }
}

TEST(ChestScreen, KeysArePaidOnceThoughTheChestIsLate) {
  Customer client(R"({"cash": 0, "coins": 300, "keys": 0, "chest": true})");
  client.ShowResultWithChest();
  client.Tap("refill");
  client.server->faults.Next(Fault::Refuse, "Coffres_getCoffre", 6);
  client.Tap("_OUI");
  client.Tap("_BTN_OK");
  client.Tap("refill");
  EXPECT_TRUE(client.CanTap("_MELANGER"));
  EXPECT_TRUE(client.Shows("menu/header/vorn", 201));
  EXPECT_TRUE(client.Shows("menu/header/keys", 9));
}

TEST(ChestScreen, WithoutAKeyHeMayGiveItUp) {
  Customer client(R"({"keys": 0, "chest": true})");
  client.ShowResultWithChest();
  client.Tap("_KEYS_GIVE_UP");
  EXPECT_TRUE(client.ComesHome());
}

// ---- the shop

TEST(ShopPage, ShowsTheBoostersItKnowsWhenTheServerIsSilent) {
  Customer client;
  client.Tap("shop tab");
  EXPECT_TRUE(client.IsBackInTheShop());
  client.Tap("fight tab");
  client.server->faults.Next(Fault::Refuse, "BoutiqueGateway_loadBoosters");
  client.Tap("shop tab");
  EXPECT_TRUE(client.IsBackInTheShop());
}

TEST(ShopPage, WhoIsShortOfCoinsExchangesSomeAndBuysFromTheContents) {
  Customer client(R"({"cash": 499, "coins": 20, "prizes": [)" + CardPrize(141) + "]}");
  client.Buy(1);
  client.Tap("tier 1/price");
  client.TapTwice("_OUI");
  client.Tap("_BTN_OK");
  client.Tap("booster 1");
  client.Tap("_BOOSTER_CONTENTS");
  client.Tap("shop/contents/price");
  client.Tap("_OUI");
  client.Tap("_REVEAL_KEEP");
  EXPECT_TRUE(client.IsBackInTheShop());
  client.ExpectBalances(999, 0);
}

TEST(ShopPage, ATileFollowsItsPeriodAndItsEnd) {
  using namespace ui::shop;
  const engine::DateTime now = engine::DateTime::UtcNow(), none;
  auto in = [&](double seconds) { return now + engine::TimeSpan::FromSeconds(seconds); };
  const struct {
    engine::DateTime period, end;
    int32_t left;
    bool isPurchasable;
    double countdown;
  } cases[] = {{none, none, -1, true, 0},
               {in(60), in(900), 0, false, 60},
               {in(-5), in(900), 1, true, 900},
               {in(-5), in(-1), 1, false, 0},
               {none, in(-1), 1, true, 0}};
  for (auto& one : cases) {
    CardShopProductBaseInfo tile{.ShouldShowTimer = true,
                                 .EndTime = one.end,
                                 .TimeBeforePeriodEnds = one.period,
                                 .PurchaseLeft = one.left};
    EXPECT_EQ(IsBoosterPurchasableAtTime(tile, now), one.isPurchasable);
    EXPECT_EQ(CountdownOf(tile, now).value_or(engine::TimeSpan()).TotalSeconds(), one.countdown);
  }
}

TEST(ExchangeScreen, SellsFragmentsOfTheSealItWasOpenedFor) {
  Customer client(R"({"cash": 0, "coins": 15})");
  auto& tiers = ui::Parameter<ui::controller::HardToProductServerSceneParameter>();
  tiers.SetSealProductsFromArrayList({engine::ValueTable{{"nb_fragments", 20}, {"prix_vorn", 15}}}, 3);
  ui::ShowScene(FragmentsExchangeScene());
  client.Tap("tier 1/price");
  client.Tap("_OUI");
  EXPECT_TRUE(client.Reads("_SUCCESS"));
  client.Tap("_BTN_OK");
  EXPECT_TRUE(client.ComesHome());
  client.ExpectBalances(0, 0);
  int32_t id = client.Player().Id;
  client.server->Do(
      [id](server::World& world) { EXPECT_EQ(server::Fragments(*world.players.OfId(id), 3), 20); });
}

TEST(EmoteScreen, AnEmoteIsBoughtAndSwitchedOff) {
  Customer client(R"({"cash": 400, "coins": 0})");
  client.Tap("_HOME_SETTINGS");
  client.Tap("_OPTIONS_EMOTES");
  client.Tap("emote 5/price");
  client.Tap("_OUI");
  client.Tap("emote 5/_EMOTE_DISABLE");
  EXPECT_TRUE(client.CanTap("emote 5/_EMOTE_ENABLE"));
  client.ExpectBalances(0, 0);
}

TEST(CardToBuy, IsOfferedUntilHeHasItsHighestLevel) {
  using namespace ui::popup::BigCard;
  Customer client(R"({"coins": 2000})");
  OfferCard(std::make_shared<InfoBigCardWithBuyButton>("101", false));
  client.Tap("_OFFER_LEVEL_3");
  EXPECT_TRUE(client.Reads("_ACHAT_GEMME_CONFIRM"));
  client.Tap("_OUI");
  client.Tap("collection/seal/close");
  EXPECT_TRUE(client.CanTap("card/buy/close"));
  EXPECT_FALSE(client.hand.Reads("_OFFER_LEVEL_3"));
  EXPECT_TRUE(client.Owns(103));
}

TEST(ShopPage, AWandererFindsHisWayOut) {
  for (int seed : {7, 8}) {
    Customer client(R"({"cash": 20000, "coins": 900})");
    client.Buy(4);
    EXPECT_TRUE(Wanderer(client, seed).Walk(40));
  }
}
