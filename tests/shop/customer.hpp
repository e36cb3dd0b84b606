#pragma once
#include "contracts/match/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "support/whole_client.hpp"
#include "system/screens/show.hpp"

// A player with the shop's screens.
struct Customer : InMenu {
  using InMenu::InMenu;

  void Become(std::string_view state) { server->PutInState(Player().Id, state); }  // on the server only
  void Buy(int booster) {
    Tap("shop tab");
    Tap("booster " + std::to_string(booster) + "/price");
    Tap("_OUI");
  }
  // The second tap goes to whatever is under the finger by then.
  void TapTwice(std::string_view control, double secondsBetween = 0.05) {
    WaitUntil("a tap on " + std::string(control), [&] { return hand.CanTap(control); });
    engine::Vector2 place = hand.PlaceToTap(control);
    hand.Tap(control);
    Wait(secondsBetween);
    hand.finger.Press(place);
    hand.finger.Release(place);
  }

  void ShowResultWithChest() {  // once for each start of the menu
    using namespace zolvek::controller;
    zolvek::ui::Parameter<zolvek::ui::pastgamepreview::EndGamePreviewSceneParameter>().HasGainedChestReward =
        true;
    zolvek::ui::Run({{&EndGameScene()}, {&EndGameScene()}, {&FooterScene(), &HeaderScene()}});
  }
  void OpenChest() {
    ShowResultWithChest();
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
