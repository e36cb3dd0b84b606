#include <gtest/gtest.h>

#include "networking/http/polled_page.hpp"
#include "networking/operation/waitable_operation.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"
#include "support/peers/raw_server.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using namespace AshvarKradel::Networking;

namespace {

struct Count {
  explicit Count(const engine::ValueTable& table) : Value(int(table["count"].Number().value_or(0))) {}
  int Value;
};

// Its server gives these bodies in turn, and then fails.
struct RepeatedCalls : testing::Test {
  RepeatedCalls() {
    client.UseServerAt(server.Url());
    client.Start();
  }
  std::vector<std::string> bodies;
  std::atomic<size_t> asked = 0;
  RawServer server{[this](const std::string&) {
    size_t turn = asked++;
    return turn < bodies.size() ? RawServer::Reply(200, bodies[turn]) : RawServer::Reply(500, "");
  }};
  LogRecorder log;
  Online client;
};

struct Counting : operation::WaitableOperation<Count> {
  explicit Counting(operation::GatewayManager manager)
      : WaitableOperation(
            manager,
            std::make_shared<gateway::GatewayRequest<Count>>(gateway::ServerCall::Unrelated, "Shop", "count"),
            {.tries = 3, .pause = 1.5}) {}
  bool IsGood(const Response& response) const override {
    return response.Success && response.Data->Value > 0;
  }
  void OnRetry() override { heard += "again, "; }
  void Apply(Count& count) override { heard += std::to_string(count.Value); }
  void OnFailure() override { heard += "failed"; }
  std::string heard;
};

TEST_F(RepeatedCalls, AnOperationTriesUntilAReplyIsGoodOrItsTriesAreUsedUp) {
  bodies = {R"({"success": false})", R"({"success": true})", R"({"success": true, "count": 4})"};
  for (const char* heard : {"again, again, 4", "again, again, failed"}) {
    double began = engine::Now().realTime;
    auto counting = operation::LaunchOperation<Counting>(client.texts, client.gateway);
    ASSERT_TRUE(client.Finish(*counting));
    EXPECT_EQ(counting->heard, heard);
    EXPECT_EQ(counting->Success(), counting->heard.ends_with('4'));
    EXPECT_NEAR(engine::Now().realTime - began, 3, 0.3);
  }
  EXPECT_EQ(asked, 6u);
}

struct Counter : engine::Component, gateway::IReconnectionService {
  void OnUpdate() override { page.Update(); }
  void Note(const Count& count) { heard += std::to_string(count.Value) + " "; }
  void AddSuccessRequest() override { heard += "+"; }
  void AddFailRequest() override { heard += "-"; }
  double LatestFailure() const override { return 0; }
  bool IsActivated() const override { return true; }
  void SetIsActivated(bool) override {}
  bool IsStrictConnectionCheckShouldBeUsed() const override { return false; }
  void SetIsStrictConnectionCheckShouldBeUsed(bool) override {}
  std::shared_ptr<Authentication::IAutoAuthenticationOperation> SilentReconnect() override { return {}; }

  Http::PolledPage<Http::HttpRequest<Count>> page{this, &Counter::Note};
  std::string heard;
};

TEST_F(RepeatedCalls, APageIsPolledOnceAPeriodAndHandsOverWhatIsUsable) {
  bodies = {R"({"count": 1})", "<html>", R"({"count": 3})"};
  auto* counter = client.Add<Counter>();
  zolvek::system::Register<gateway::IReconnectionService>(counter);
  counter->page.Url = server.Url("/tick");
  counter->page.Polling = true;
  counter->page.Poll();
  counter->page.Poll();
  client.Run(20);
  EXPECT_EQ(counter->heard, "+1 ");

  counter->page.Rate = 5;
  client.Run(14);
  EXPECT_EQ(counter->heard, "+1 ++3 ");
  client.Run(2);
  EXPECT_EQ(counter->heard, "+1 ++3 -");
}

}  // namespace
