/*
 * Asks the test server for player profiles and for a search by nickname, then builds a profile
 * straight from a table with missing and oddly typed fields. The first part counts answers through
 * callbacks, which have run by the time Finish returns.
 */
#include "data/player/profiles/player_profile_service.hpp"
#include "support/log_recorder.hpp"
#include "support/logged_in.hpp"

using namespace AshvarKradel;
using engine::Value;
using engine::ValueTable;
using Profile = Player::RetrievePlayerProfileResponseData;

namespace {

TEST(Profiles, ComeFromTheServer) {
  LogRecorder log;
  LoggedIn client;
  auto* profiles = client.holder->Get<Player::PlayerProfileService>();
  std::vector<int> decks;
  int failures = 0;
  // The player's own id gives a deck of five; the other two end in OnFail.
  for (std::string id : {std::to_string(client.player.Id), std::string("7"), std::string("x")}) {
    auto profile = profiles->RetrievePlayerProfile(id);
    profile->OnSuccess.Add(client.holder,
                           [&](const Profile& data) { decks.push_back(int(data.Deck.size())); });
    profile->OnFail.Add(client.holder, [&] { ++failures; });
    ASSERT_TRUE(client.Finish(*profile));
  }
  EXPECT_EQ(decks, std::vector<int>{5});
  EXPECT_EQ(failures, 2);

  auto search = std::make_shared<Player::RetrievePlayersByNicknameRequest>("nobody");
  ASSERT_TRUE(client.Send(search));
  // Finding nobody is a success with an empty list.
  EXPECT_TRUE(search->Response().Success && search->Response().Data->MatchedPlayers.empty());
}

TEST(Profiles, AreReadAsFarAsTheyGo) {
  Profile profile(ValueTable{
      {"nbAmis", 4.0},
      {"deck", Value::List({Value::Table({{"id_carte", 5}, {"type_cadre", 3}})})},
      {"trophee", false},
      {"ligue_histo", Value::List({Value::Table({{"id_season", 3}}), Value::Table({{"id_season", 1}}),
                                   Value::Table({{"id_season", "2"}})})}});
  // A number that is missing reads as 0, but missing extra dice read as -1.
  EXPECT_EQ(profile.TotalGamesPlayed, 0);
  EXPECT_EQ(profile.FriendsQuantity, 4);
  EXPECT_EQ(profile.Deck[0].Seal, SealState::STRENGTH);
  EXPECT_EQ(profile.Deck[0].ExtraDices, -1);
  EXPECT_FALSE(profile.Trophy || profile.League);
  ASSERT_EQ(profile.LeagueHistory.size(), 3u);
  // The seasons come as 3, 1 and the text "2"; the middle one is 2 only if the text is read as a
  // number and the list is sorted.
  EXPECT_EQ(profile.LeagueHistory[1].Season, 2);
}

}  // namespace
