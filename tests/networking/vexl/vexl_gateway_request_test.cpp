#include "networking/vexl/gateway/vexl_gateway_request.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/storage/preferences.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "networking/gateway/ledger.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/gateway/vexl_waitable_operation.hpp"
#include "networking/vexl/managers/persistent_object.hpp"
#include "networking/vexl/ulog.hpp"
#include "support/log_recorder.hpp"
#include "support/peers/raw_server.hpp"
#include "support/step_until.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using zolvek::kradel::config::CurrentSite;
using namespace AshvarKradel::Networking::gateway;
using engine::Value;

namespace {

struct Counter : engine::Component, IReconnectionService {
  int successes = 0, failures = 0;
  bool IsActivated() const override { return true; }
  void SetIsActivated(bool) override {}
  bool IsStrictConnectionCheckShouldBeUsed() const override { return true; }
  void SetIsStrictConnectionCheckShouldBeUsed(bool) override {}
  void AddSuccessRequest() override { ++successes; }
  void AddFailRequest() override { ++failures; }
  double LatestFailure() const override { return 0; }
  std::shared_ptr<Networking::Authentication::IAutoAuthenticationOperation> SilentReconnect() override {
    return nullptr;
  }
};

struct Roles {
  explicit Roles(const engine::ValueTable& data) : count(data["roles"].AsList().size()) {}
  explicit Roles(const SerializedGatewayMessage& message) : count(message.GetData("roles").AsList().size()) {}
  size_t count;
};
struct PlainRequest : HashtableVEXLGatewayRequest<Roles> {
  explicit PlainRequest(engine::ValueTable parameters = {})
      : HashtableVEXLGatewayRequest("DataLoader", "getAllData", std::move(parameters)) {}
};
struct MessageRequest : SerializedVEXLGatewayRequest<Roles> {
  MessageRequest() : SerializedVEXLGatewayRequest("Team", "search") {}
};

struct VEXLGateway : testing::Test {
  VEXLGateway() {
    CurrentSite().url_root = server.Url();
    auto* services = engine::NewSceneObject("services");
    services->Add<zolvek::system::DependencyInjectorSingleton>();
    services->Add<GameProfileSetup>()->OnInitialize();
    counter = services->Add<Counter>();
    zolvek::system::Register<IReconnectionService>(counter);
    services->Add<Ledger>()->OnInitialize();
    manager = services->Add<VEXLGatewayRequestManager>();
    manager->OnInitialize();
    manager->OnStart();
  }
  template <class Request>
  std::shared_ptr<Request> Send(std::shared_ptr<Request> request) {
    auto sent = manager->Process(request);
    EXPECT_TRUE(StepUntil([&] { return !sent.Running(); }));
    return request;
  }
  std::string Answer(const std::string& request) {
    size_t data = request.find("application/octet-stream\r\n\r\n");
    sent = VEXL::Serializer().Decode(std::string_view(request).substr(data + 28));
    return RawServer::Reply(status, VEXL::Serializer().Encode(--failuresFirst >= 0 ? Value(1) : reply));
  }

  int status = 200, failuresFirst = 0;
  Value reply, sent;
  RawServer server{[this](const std::string& request) { return Answer(request); }};
  LogRecorder log;
  std::unique_ptr<engine::Engine> engine = std::make_unique<engine::Engine>();
  Counter* counter;
  VEXLGatewayRequestManager* manager;
};

const Value kData = Value::Table({{"roles", Value::List({1, 2})}});

TEST_F(VEXLGateway, EveryCallNamesThePlayerAndTheVersion) {
  reply = Value::Table({{"success", true}, {"data", kData}});
  EXPECT_EQ(Send(std::make_shared<PlainRequest>())->Response().Data->count, 2u);
  EXPECT_EQ(sent, Value::Table({{"device", "Android"}, {"device_id", "-1"}, {"version", "0.0.17"}}));
  VEXL::ULog::UseDebug = true;
  manager->SetDeviceID("t0ps3cret");
  Send(std::make_shared<PlainRequest>(engine::ValueTable{{"device", "x"}, {"version", "9"}}));
  VEXL::ULog::UseDebug = false;
  EXPECT_EQ(sent, Value::Table({{"device", "Android"}, {"version", "9"}, {"device_id", "t0ps3cret"}}));
  EXPECT_EQ(engine::preferences::GetText("device_id"), "t0ps3cret");
  EXPECT_TRUE(log.Has("Encoding device_id") && !log.Has("t0ps3cret"));
  EXPECT_EQ(counter->successes, 2);
}

TEST_F(VEXLGateway, TheTokenCanStayOffTheDevice) {
  engine::preferences::Set("device_id", "kept");
  VEXLGatewayRequestManager::USE_PLAYERPREFS = false;
  Send(std::make_shared<PlainRequest>());
  EXPECT_EQ(sent, Value::Table({{"version", "0.0.17"}}));
  manager->SetDeviceID("passing");
  Send(std::make_shared<PlainRequest>());
  EXPECT_EQ(sent["device_id"], Value("passing"));
  EXPECT_EQ(manager->GetDeviceID(), "passing");
  VEXLGatewayRequestManager::USE_PLAYERPREFS = true;
  EXPECT_EQ(manager->GetDeviceID(), "kept");

  manager->RegisterTEST();
  EXPECT_EQ(manager->GetDeviceID(), "kept");
  CurrentSite().test_device_id = "0123456789abcdef0123456789";
  manager->RegisterTEST();
  EXPECT_EQ(manager->GetDeviceID(), "0123456789abcdef0123456789");
}

TEST_F(VEXLGateway, RepliesAreJudgedByTheirShape) {
  struct Case {
    const char* what;
    Value reply;
    bool plainSucceeds, messageSucceeds, plainCounts, messageCounts;
  } cases[] = {
      {"a plain reply", Value::Table({{"success", true}, {"data", kData}}), true, false, true, false},
      {"a refusal", Value::Table({{"success", false}}), false, false, true, false},
      {"a success that lacks its data", Value::Table({{"success", true}}), false, false, false, false},
      {"a message", Value::Table({{"className", "X"}, {"GatewayMessage", Value::Table({{"data", kData}})}}),
       false, true, true, true},
      {"a message of errors",
       Value::Table(
           {{"className", "X"}, {"GatewayMessage", Value::Table({{"errors", Value::List({"oops"})}})}}),
       false, false, true, false},
      {"an error", Value::Table({{"error", "oops"}}), false, false, true, false},
      {"no table", "hello", false, false, false, false},
  };
  for (auto& expected : cases) {
    SCOPED_TRACE(expected.what);
    reply = expected.reply;
    counter->successes = 0;
    EXPECT_EQ(Send(std::make_shared<PlainRequest>())->Response().Success, expected.plainSucceeds);
    EXPECT_EQ(counter->successes, expected.plainCounts);
    counter->successes = 0;
    EXPECT_EQ(Send(std::make_shared<MessageRequest>())->Response().Success, expected.messageSucceeds);
    EXPECT_EQ(counter->successes, expected.messageCounts);
  }
  reply = Value::Table({{"error", "oops"}});
  EXPECT_EQ(Send(std::make_shared<MessageRequest>())->Response().Errors, std::vector<std::string>{"oops"});
  status = 500;
  EXPECT_EQ(Send(std::make_shared<MessageRequest>())->Response().Errors,
            std::vector<std::string>{"Bad server response"});
}

struct Retried : operation::RetryableVEXLWaitableOperation<Roles> {
  explicit Retried(operation::VEXLGatewayManager manager)
      : RetryableVEXLWaitableOperation(manager, std::make_shared<PlainRequest>()) {}
  void OnRequestSucceed() override { calls += 's'; }
  void OnRequestFailed() override { calls += 'f'; }
  void OnOperationFailed() override { calls += IsDone() ? 'F' : '?'; }
  std::string calls;
};

TEST_F(VEXLGateway, AFailedCallIsRepeatedFiveTimes) {
  reply = Value::Table({{"success", true}, {"data", kData}});
  for (auto [failures, calls] : {std::pair(2, "ffs"), std::pair(100, "ffffffF")}) {
    failuresFirst = failures;
    auto operation = operation::LaunchOperation<Retried>(manager, manager);
    ASSERT_TRUE(StepUntil([&] { return operation->IsDone(); }));
    EXPECT_EQ(operation->calls, calls);
    EXPECT_EQ(operation->Success(), failures == 2);
  }
}

TEST(SerializedGatewayMessage, TellsItsErrorsLineByLine) {
  auto message = SerializedGatewayMessage::UnserializeNewInstance(
      {{"className", 1}, {"GatewayMessage", Value::Table({{"errors", Value::List({"a", "b"})}})}});
  EXPECT_EQ(message.GetErrorsInString(), "a\nb\n");
  EXPECT_FALSE(message.HasData());
  EXPECT_THROW(SerializedGatewayMessage::UnserializeNewInstance({}), std::invalid_argument);
  EXPECT_THROW(SerializedGatewayMessage::UnserializeNewInstance({{"className", 1}}), std::invalid_argument);
}

TEST(PersistentObject, WritesItsIdDeeperThanItReadsIt) {
  vexl::SFSPersistentObject object;
  object.Unserialize({{"HeritablePersistentObject", Value::Table({{"id", "12"}})}});
  EXPECT_EQ(object.GetID(), 12);
  EXPECT_EQ(Value(object.Serialize())["HeritablePersistentObject"]["properties"]["id"], Value(12));
  object.UnserializeFromSFS({{"HeritablePersistentObject", Value::Table({{"id", 0}})}});
  EXPECT_FALSE(object.IsPersistant());
  EXPECT_THROW(object.Unserialize({}), std::invalid_argument);
}

}  // namespace
