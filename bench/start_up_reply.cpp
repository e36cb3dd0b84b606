// How long the start-up reply takes, told as multiples of what a plain JSON reader needs for the same text.
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include "data/cards/card_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "engine/base/json.hpp"
#include "engine/object/engine.hpp"
#include "server/catalogue.hpp"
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

double SecondsFor(const std::function<void()>& work) {
  auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

double SecondsPlain(const std::string& text) {
  return SecondsFor([&] {
    rapidjson::Document plain;
    benchmark::DoNotOptimize(plain.Parse(text.c_str()).HasParseError());
  });
}

void ReadIntoValue(benchmark::State& state) {
  std::string text = ReplyOfFiveMegabytes();
  double plain = 0, ours = 0;
  for (auto _ : state) {
    plain += SecondsPlain(text);
    ours += SecondsFor([&] { benchmark::DoNotOptimize(engine::ParseJson(text)); });
  }
  state.counters["MB"] = double(text.size()) / 1e6;
  state.counters["times plain"] = ours / plain;
}
BENCHMARK(ReadIntoValue)->Unit(benchmark::kMillisecond);

void ReadIntoCatalogue(benchmark::State& state) {
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* data = holder->Add<Data::DataService>();
  auto* cards = holder->Add<Contents::CardService>();
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  for (IService* service : holder->GetAll<IService>()) service->OnStart();

  std::string text = StartUpReply();
  double plain = 0, worker = 0, mainThread = 0;
  for (auto _ : state) {
    plain += SecondsPlain(text);
    std::optional<Contents::GetDataResponseData> reply;
    worker += SecondsFor([&] { reply.emplace(engine::ParseJson(text)->AsTable()); });
    mainThread += SecondsFor([&] { data->OnDataReceived(*reply); });
  }
  state.counters["cards"] = double(cards->Cards().size());
  state.counters["times plain"] = worker / plain;
  state.counters["main thread, times plain"] = mainThread / plain;
  state.counters["main thread, ms"] = mainThread / double(state.iterations()) * 1000;
}
BENCHMARK(ReadIntoCatalogue)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
