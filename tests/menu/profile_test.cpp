#include "contracts/menu/profile.hpp"

#include <gtest/gtest.h>

#include "contracts/shop/card_to_buy.hpp"
#include "data/player/profiles/retrieve_player_profile_response_data.hpp"
#include "server/world/goods.hpp"
#include "server/world/world.hpp"
#include "support/whole_client.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

using server::Fault;
using namespace zolvek::ui;

namespace {

constexpr const char* kCall = "Player_getPlayerProfil";

TEST(ProfileFigures, HalvesOfAPercentGoToTheEvenNeighbour) {
  EXPECT_EQ(profileMenu::Percentage(0, 0), 0);
  EXPECT_EQ(profileMenu::Percentage(1, 8), 12);
  EXPECT_EQ(profileMenu::Percentage(3, 8), 38);
}

TEST(Profile, OnesOwnShowsTheFiguresOfToday) {
  InMenu client(R"({"name": "<b>[vorn]", "level": 12, "cards": [143, 153],
                    "set": {"wonGamesCount": 3, "lostGamesCount": 5, "nbTrophee": 5,
                            "card_statistics": {"101": {"nb_kills": 4}, "143": {"nb_kills": 9}}}})");
  for (int time = 0; time < 2; ++time) {
    client.Tap("menu/header/profile");
    EXPECT_TRUE(client.Shows("menu/profile/name", "<b>[vorn]"));
    EXPECT_TRUE(client.Shows("menu/profile/level", 12));
    EXPECT_TRUE(client.Reads("_PROFILE_NO_CLAN"));
    EXPECT_FALSE(client.hand.Sees("_PROFILE_INVITE"));
    EXPECT_TRUE(client.Reads("menu/profile/Ligue de Chêne"));
    EXPECT_TRUE(client.Shows("win rate", "38%"));
    client.ScrollTo("kills");
    EXPECT_TRUE(client.Shows("menu/profile/trophies", "11/17"));
    EXPECT_TRUE(client.Reads("Victimes : 9"));
    EXPECT_EQ(Parameter<controller::ProfileMenuServerScenesData>().TrophyProfileInfos.IdKillCard, "143");
    client.PressBackKey();
    ASSERT_TRUE(client.ComesHome());
  }
  client.server->PutInState(client.Player().Id, R"({"level": 13, "clan": "Loups"})");
  client.Tap("menu/header/profile");
  EXPECT_TRUE(client.Shows("menu/profile/level", 13));
  EXPECT_TRUE(client.Reads("_PROFILE_CLAN"));
}

TEST(Profile, AStrangersCardsWearTheirSealsAndTheStrangerCanBeInvited) {
  InMenu client;
  client.server->Do([](server::World& world) {
    auto& card = const_cast<engine::ValueTable&>(*server::ActiveDeck(*world.players.OfId(103)).at(0));
    card.Set("type_cadre", 3);
    card.Set("nb_dice_bonus", 2);
  });
  OpenProfile({103, "Capucine"});
  EXPECT_TRUE(client.Reads("Clan : Les Dés Pipés"));
  client.Tap("_PROFILE_INVITE");
  client.Tap("_OUI");
  EXPECT_TRUE(client.Reads("_CONFIRM_DEMANDE_ENVOYEE"));
  client.PressBackKey();

  client.Tap("deck/card 1");
  using namespace popup::BigCard;
  auto zoomed =
      dynamic_pointer_cast<DefinedBigCardInfo>(Parameter<BigCardWithBuyButtonSceneParameter>().Infos);
  ASSERT_TRUE(zoomed);
  EXPECT_EQ(std::tuple(zoomed->Owner, int(zoomed->Seal), zoomed->AdditionalDicesCount),
            std::tuple(CardOwner::OTHER_PLAYER, 3, 2));
}

TEST(Profile, TheClansLineLeadsThereAndBackAndWhoJoinsGoesToItsTab) {
  InMenu client;
  OpenProfile({103, "Capucine"});
  client.Tap("_PROFILE_CLAN");
  EXPECT_TRUE(client.Shows("clan/of player/members", "13/30"));
  client.PressBackKey();
  client.Tap("_PROFILE_CLAN");
  client.Tap("clan/of player/_CLAN_JOIN");
  EXPECT_TRUE(client.CanTap("clan/presentation/_CLAN_CHAT"));

  client.Tap("fight tab");
  client.Tap("menu/header/profile");
  client.Tap("_PROFILE_CLAN");
  EXPECT_TRUE(client.CanTap("clan/presentation/_CLAN_CHAT")) << "the player's clan has a tab";
  client.Tap("_HOME_RANKING");
  client.Tap("Garde de Vorn");
  client.WaitFor("_TEAM_TYPE_closed_TXT");
  client.Tap("menu/header/profile");
  client.Tap("_PROFILE_CLAN");
  EXPECT_TRUE(client.CanTap("clan/presentation/_CLAN_CHAT")) << "also over another clan";
}

TEST(Profile, WhoHasBeenLetIntoAClanUnawaresIsOfferedNoOther) {
  InMenu client;
  OpenProfile({103, "Capucine"});
  client.Tap("_PROFILE_CLAN");
  client.server->PutInState(client.Player().Id, R"({"clan": "Loups"})");
  client.Tap("_CLAN_JOIN");
  client.Tap("_BTN_OK");
  client.Wait(1);
  EXPECT_TRUE(client.hand.Sees("clan/of player/members") && !client.hand.Sees("_CLAN_JOIN"));
}

TEST(Profile, ALateReplyIsNotShownAsAnotherPlayers) {
  InMenu client;
  client.server->faults.Next(Fault::Late, kCall, 1, 60);
  OpenProfile({101, "Maëlys"});
  client.Hurry([&] { return client.server->faults.IsHolding() && client.hand.Sees("menu/profile/spinner"); });
  OpenProfile({103, "Capucine"});
  client.Hurry([&] { return client.hand.NumberOf("menu/profile/level") == 3; });
  client.server->faults.Stop();
  client.Wait(1);
  EXPECT_TRUE(client.Shows("menu/profile/level", 3));
}

TEST(Profile, AFailureClosesThePageAndTheNextOpeningAsksAgain) {
  InMenu client;
  client.server->faults.Next(Fault::Garbage, kCall);
  client.Tap("menu/header/profile");
  ASSERT_TRUE(client.Reads("_CONNEXION_ERROR"));
  client.PressBackKey();
  ASSERT_TRUE(client.ComesHome());
  client.Tap("menu/header/profile");
  EXPECT_TRUE(client.Shows("menu/profile/level", 1));
  client.ScrollTo("_PROFILE_NO_TROPHY");
}

TEST(Profile, WhatAReplyLacksIsNotLeftFromThePlayerBefore) {
  InMenu client;
  OpenProfile({127, "Lysandre"});
  ASSERT_TRUE(client.Reads("_PROFILE_DECK"));
  auto& shown = Parameter<controller::ProfileMenuServerScenesData>();
  ASSERT_FALSE(shown.LeagueSeasonsViews.empty());
  shown.SetParameter(AshvarKradel::Player::RetrievePlayerProfileResponseData(engine::ValueTable()));
  OpenProfile({127, "Lysandre"});
  EXPECT_TRUE(client.Reads("_PROFILE_UNRANKED"));
  client.ScrollTo("_PROFILE_NO_SEASON");
  EXPECT_FALSE(client.hand.Sees("kills"));
  EXPECT_EQ(client.hand.Count("season"), 0);
}

}  // namespace
