// How long the start-up reply takes, told as multiples of what a plain JSON reader needs for the same text.
#include <rapidjson/document.h>

#include "bench/measure.hpp"
#include "data/cards/card_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "engine/base/json.hpp"
#include "engine/object/engine.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/game_server.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;
using engine::Value;
using engine::ValueTable;

namespace {

constexpr int kCards = 2500;

// The local server's cards, repeated until there are as many as in the real game.
std::string StartUpReply() {
  ValueTable reply;
  server::GameServer().Do([&](server::World& world) { reply = server::Catalogue(world, "fr"); });
  ValueTable cards;
  while (cards.Size() < kCards)
    for (auto& [id, card] : reply["cartes"].AsTable()) cards.Set(std::to_string(cards.Size()), card);
  reply.Set("cartes", cards);
  Value nothing = Value::Table();
  reply.Set("player", ValueTable{{"xpInfos", nothing}, {"energyInfos", nothing}});
  reply.Set("ligue_player", ValueTable{{"season", nothing}});
  reply.Set("internet_check", nothing);
  return engine::WriteJson(reply);
}

std::string ReplyOfFiveMegabytes() {
  std::string one = StartUpReply(), all = "[" + one;
  while (all.size() < 5'000'000) all += "," + one;
  return all + "]";
}

void ReadPlainly(const std::string& text) {
  benchmark::DoNotOptimize(rapidjson::Document().Parse(text.c_str()).HasParseError());
}

void ReadIntoValue(benchmark::State& state) {
  std::string text = ReplyOfFiveMegabytes();
  Compare(
      state, [&] { benchmark::DoNotOptimize(engine::ParseJson(text)); }, [&] { ReadPlainly(text); });
  state.counters["MB"] = double(text.size()) / 1e6;
}
BENCHMARK(ReadIntoValue)->Unit(benchmark::kMillisecond);

void ReadIntoCatalogue(benchmark::State& state) {
  engine::PrintLog(false);  // of the services that are not here
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* data = holder->Add<Data::DataService>();
  auto* cards = holder->Add<Contents::CardService>();
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  for (IService* service : holder->GetAll<IService>()) service->OnStart();

  std::string text = StartUpReply();
  double mainThread = 0;
  auto read = [&] {
    Contents::GetDataResponseData reply(engine::ParseJson(text)->AsTable());  // the transfer thread's part
    mainThread += MillisecondsFor([&] { data->OnDataReceived(reply); });
  };
  Compare(state, read, [&] { ReadPlainly(text); });
  state.counters["cards"] = double(cards->Cards().size());
  state.counters["ms on the main thread"] = mainThread / double(state.iterations());
}
BENCHMARK(ReadIntoCatalogue)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
