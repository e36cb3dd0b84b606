/*
 * Fills the remote variables by hand, then refreshes them from the test server, once with a
 * refused call and once with success. A failed refresh must leave the old values, a good one must
 * leave none of them.
 */
#include "data/variables/remote_variable_service.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"

using namespace AshvarKradel;

namespace {

TEST(RemoteVariables, AreReplacedAsAWholeByEachRefreshThatSucceeds) {
  LogRecorder log;
  Online client;
  auto* variables = client.Add<Data::RemoteVariableService>();
  client.Start();
  int reloads = 0;
  variables->OnVariablesReloaded().Add(client.holder, [&] { ++reloads; });
  variables->SetVariables({{"PRICE_REROLL", 7.0}, {"GONE", true}, {"NONE", nullptr}});
  // A variable that is there but null wins over the default.
  EXPECT_EQ(variables->Get("NONE", engine::Value(1)), engine::Value());
  EXPECT_EQ(variables->Get("ABSENT", engine::Value(1)), engine::Value(1));

  client.server.faults.Next(server::Fault::Refuse, "Load_get_defines");
  auto failing = variables->Refresh();
  EXPECT_FALSE(variables->Refresh()) << "one at a time";
  ASSERT_TRUE(client.Finish(*failing));
  EXPECT_FALSE(failing->Success());
  EXPECT_EQ(variables->Get<int32_t>("PRICE_REROLL", 0), 7);

  auto refresh = variables->Refresh();
  ASSERT_TRUE(client.Finish(*refresh));
  EXPECT_TRUE(refresh->Success());
  EXPECT_EQ(variables->Get<int32_t>("PRICE_REROLL", 0), 250);
  // The server doesn't send GONE, so it vanishes with the old set and the default counts again.
  EXPECT_EQ(variables->Get<bool>("GONE", false), false);
  EXPECT_EQ(refresh->RemoteVariables(), variables->Variables());
  // One by SetVariables and one by the good refresh; the refused one tells nobody.
  EXPECT_EQ(reloads, 2);
}

}  // namespace
