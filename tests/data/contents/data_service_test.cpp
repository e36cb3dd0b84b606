#include "data/contents/data_service.hpp"

#include "data/contents/data_retrieval_operations.hpp"
#include "data/contents/records/clan_data.hpp"
#include "networking/vexl/gateway/vexl_gateway_request_manager.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"

using namespace AshvarKradel;
using Data::DataService;
using engine::DateTime;
using engine::TimeSpan;

namespace {

// Notes what it is told, in whole seconds, and may do something about it.
class Display : public engine::Object, public zolvek::time::IUpdatableTime {
 public:
  DateTime moment;
  std::vector<int> told;
  std::function<void()> react;

  explicit Display(DateTime moment) : moment(moment) {}
  DateTime ReferenceTime() const override { return moment; }
  void UpdateCurrentTimeTo(TimeSpan time) override {
    told.push_back(int(time.TotalSeconds()));
    if (react) react();
  }
  std::vector<int> Told() { return std::exchange(told, {}); }
};

using Seconds = std::vector<int>;

struct ServerClock : testing::Test {
  void Run(int seconds) {
    for (int i = 0; i < 60 * seconds; ++i) engine.Step(1 / 60.f);
  }
  LogRecorder log;
  engine::Engine engine;
  DataService* data = engine::NewSceneObject("data")->Add<DataService>();
  const DateTime start = DateTime::FromUnixSeconds(1'700'000'000);
};

TEST_F(ServerClock, KeepsTheServersTimeForHours) {
  EXPECT_EQ(data->ServerTime(), DateTime::Min());
  data->SetServerTimeTo(start);
  Run(3600);
  EXPECT_NEAR((data->ServerTime() - start).TotalSeconds(), 3600, 0.1);
  engine.Step(600);  // the application was out of sight
  EXPECT_NEAR((data->ServerTime() - start).TotalSeconds(), 4200, 0.1);
}

TEST_F(ServerClock, TellsEachDisplayOnceASecond) {
  Display end(start + TimeSpan::FromSeconds(2.5)), begin(start - TimeSpan::FromSeconds(9.5));
  data->SubscribeCountdownToChronoChange(&end);
  data->SubscribeChronoToChronoChange(&begin);
  end.told.clear(), begin.told.clear();
  data->SetServerTimeTo(start);
  Run(4);
  EXPECT_EQ(end.Told(), (Seconds{2, 1, 0, -1}));
  EXPECT_EQ(begin.Told(), (Seconds{9, 10, 11, 12, 13}));

  end.moment = data->ServerTime() + TimeSpan::FromSeconds(60.5);
  data->UpdateEndTimeOfCountdown(&end);
  EXPECT_EQ(end.Told(), Seconds{60});
  engine.Step(60);
  EXPECT_EQ(end.Told(), Seconds{0}) << "a whole minute passed in one frame";

  data->SubscribeCountdownToChronoChange(&end);
  data->UnsubscribeCountdownToChronoChange(&end);
  data->UnsubscribeChronoToChronoChange(&begin);
  end.told.clear(), begin.told.clear();
  Run(2);
  EXPECT_TRUE(end.told.empty() && begin.told.empty());
}

// As waiters for an end do.
TEST_F(ServerClock, DisplaysMayComeAndGoWhileTheyAreTold) {
  std::vector<std::unique_ptr<Display>> displays;
  for (int i = 0; i < 5; ++i)
    displays.push_back(std::make_unique<Display>(start + TimeSpan::FromSeconds(i + 0.5)));
  Display late(start + TimeSpan::FromSeconds(30.5));
  for (auto& display : displays) data->SubscribeCountdownToChronoChange(display.get());
  for (auto& display : displays) display->told.clear();
  displays[1]->react = [&] {
    for (int leaving : {0, 1, 2}) data->UnsubscribeCountdownToChronoChange(displays[size_t(leaving)].get());
    for (int i = 0; i < 100; ++i) data->SubscribeCountdownToChronoChange(&late);
  };
  displays[3]->react = [] { throw std::runtime_error("no text"); };

  data->SetServerTimeTo(start);
  std::vector<Seconds> told;
  for (auto& display : displays) told.push_back(display->Told());
  EXPECT_EQ(told, (std::vector<Seconds>{{0}, {1}, {}, {3}, {4}}));
  displays.resize(4);  // one ends without a word
  Run(1);
  EXPECT_EQ(displays[3]->Told(), Seconds{2});
  EXPECT_EQ(late.told.size(), 200u);
}

// What reaches the subscribers of the three kinds of data.
struct Subscriber : engine::Component {
  int starts = 0, mainMenus = 0;
  size_t roles = 0;
  void OnData(const Contents::GetDataResponseData& data) { starts += !data.Cards.empty(); }
  void OnMainMenu(Data::RetrieveMainMenuPlayerDataResponseData&) { ++mainMenus; }
  void OnClans(const Data::ResponseClanData& data) { roles = data.Roles.size(); }
};

struct DataFromServer : testing::Test {
  void SetUp() override {
    client.Add<Networking::gateway::VEXLGatewayRequestManager>();
    data = client.Add<DataService>();
    subscriber = client.Add<Subscriber>();
    client.Start();
    data->OnDataReceived.Add(subscriber, &Subscriber::OnData);
    data->OnMainMenuDataReceived.Add(subscriber, &Subscriber::OnMainMenu);
    data->OnClanDataReceived.Add(subscriber, &Subscriber::OnClans);
    auto login = client.login->AuthenticateByToken();
    ASSERT_TRUE(client.Finish(*login));
    client.server.Calls();
  }
  LogRecorder log;
  Online client;
  DataService* data;
  Subscriber* subscriber;
};

TEST_F(DataFromServer, ReachesItsSubscribersBeforeTheOperationEnds) {
  auto start = data->RetrieveData();
  EXPECT_EQ(data->CurrentOperation(), start.get());
  EXPECT_FALSE(data->RetrieveData());
  EXPECT_FALSE(data->RetrieveMainMenuData(0));
  ASSERT_TRUE(client.Finish(*start));
  EXPECT_TRUE(start->Success());
  EXPECT_EQ(subscriber->starts, 1);
  client.server.Do([&](server::World& world) {
    EXPECT_NEAR(double(data->ServerTime().UnixSeconds() - world.Now()), 0, 2);
  });

  auto clans = data->RetrieveClanData();
  ASSERT_TRUE(client.Finish(*clans));
  EXPECT_TRUE(clans->Success());
  EXPECT_GT(subscriber->roles, 0u);
}

TEST_F(DataFromServer, AFailedStartIsLeftToTheCaller) {
  for (server::Fault fault : {server::Fault::Refuse, server::Fault::Garbage, server::Fault::Cut}) {
    client.server.faults.Next(fault, "Load_get_datas");
    auto start = data->RetrieveData();
    ASSERT_TRUE(client.Finish(*start));
    EXPECT_FALSE(start->Success());
  }
  EXPECT_EQ(subscriber->starts, 0);
  EXPECT_LT(data->ServerTime(), DateTime::FromUnixSeconds(0));
  EXPECT_FALSE(data->CurrentOperation());
}

TEST_F(DataFromServer, TheClansDataMakesRoomForAnotherOperation) {
  auto start = data->RetrieveData();
  data->PropagateClanDataReceived({});
  EXPECT_FALSE(data->CurrentOperation());
  ASSERT_TRUE(client.Finish(*start));
  EXPECT_TRUE(start->Success());
}

TEST_F(DataFromServer, ALostSessionIsToldThoughTheReplyHoldsNoData) {
  client.server.faults.Next(server::Fault::LoseSession, "Load_get_datas", 2);
  auto start = data->RetrieveData();
  ASSERT_TRUE(client.Finish(*start));
  EXPECT_TRUE(start->Request().Response().IsSessionLost);
  EXPECT_EQ(subscriber->starts, 0);
}

TEST_F(DataFromServer, TheMainMenusDataIsAskedForSixTimesAtMostAndReachesLateSubscribersToo) {
  client.server.faults.Next(server::Fault::Refuse, "Load_on_load_welcome", 6 + 2);
  auto failing = data->RetrieveMainMenuData(60);
  ASSERT_TRUE(client.Finish(*failing));
  EXPECT_FALSE(failing->Success());
  EXPECT_TRUE(log.Has("Failed RetrieveMainMenuDataOperation. Tries : 0/5"));
  EXPECT_EQ(log.Count("Failed RetrieveMainMenuDataOperation"), 6);

  auto refresh = data->RetrieveMainMenuData(60);
  ASSERT_TRUE(client.Finish(*refresh));
  EXPECT_TRUE(refresh->Success());
  EXPECT_EQ(client.server.Calls().size(), 9u);
  EXPECT_EQ(subscriber->mainMenus, 1);
  auto* late = client.Add<Subscriber>();
  data->OnMainMenuDataReceived.Add(late, &Subscriber::OnMainMenu);
  EXPECT_EQ(late->mainMenus, 1);
  data->RetrieveMainMenuData(60);
  auto* later = client.Add<Subscriber>();
  data->OnMainMenuDataReceived.Add(later, &Subscriber::OnMainMenu);
  EXPECT_EQ(later->mainMenus, 0) << "what is on its way will be newer";
}

}  // namespace
