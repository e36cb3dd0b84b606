#include "engine/storage/preferences.hpp"
#include "support/environment.hpp"
#include "support/slow_phone.hpp"
#include "support/whole_client.hpp"

namespace {

struct Soak : testing::TestWithParam<int> {};

// The seed chooses the way in and all that goes wrong.
TEST_P(Soak, APlayerGetsInTwiceAndKeepsTheAccount) {
  int seed = GetParam();
  auto way = WholeClient::Way(seed % 4);
  SlowPhone phone;
  WholeClient client;
  client.server->faults.AtRandom(0.3, seed);

  ASSERT_TRUE(client.GoToMenu(way));
  int32_t id = client.Player().Id;
  std::string nickname = client.Player().Nickname, guestToken = engine::preferences::GetText("auth_token");
  EXPECT_NE(nickname, "");
  client.Wait(45);  // two keep-alive pings, which may lose the session or the connection
  ASSERT_TRUE(client.GoToMenu(way));

  client.Restart();
  ASSERT_TRUE(client.GoToMenu(way));
  EXPECT_EQ(client.Player().Id, id);
  EXPECT_EQ(client.Player().Nickname, nickname);
  EXPECT_EQ(engine::preferences::GetText("auth_token"), guestToken);
  EXPECT_EQ(client.PlayersOnServer(), 1u);

  // And what is stored is enough for a server that works.
  client.server->faults.Stop();
  client.Restart();
  ASSERT_TRUE(client.ComesHome());
  EXPECT_EQ(client.Player().Id, id);
}

INSTANTIATE_TEST_SUITE_P(Seeds, Soak, testing::Range(0, SoakRuns(8)));

}  // namespace
