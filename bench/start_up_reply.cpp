// How long the start-up reply takes, told as multiples of what a plain JSON reader needs for the same text.
#include <rapidjson/document.h>

#include "bench/measure.hpp"
#include "collection/player_card_collection_service.hpp"
#include "data/cards/card_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/player/decks/player_card_deck_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/format/json.hpp"
#include "engine/object/engine.hpp"
#include "menu/startup/card_catalogue_builder.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/game_server.hpp"
#include "system/registry/registry.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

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

// The rows of the card views, in one frame, for a player who owns every card. The plain work copies them.
void BuildCardRows(benchmark::State& state) {
  using namespace zolvek::ui::cardRetriever;
  engine::PrintLog(false);
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* data = holder->Add<Data::DataService>();
  auto* cards = holder->Add<Contents::CardService>();
  auto* owned = holder->Add<Contents::PlayerCardCollectionService>();
  holder->Add<Texts::TextService>();
  holder->Add<Player::PlayerCardDeckService>();
  holder->Add<zolvek::ui::buffRetriever::BuffInfoRetriever>();
  auto* catalogue = holder->Add<CardInfosRetriever>();
  auto* builder = holder->Add<zolvek::controller::CardCatalogueBuilder>();
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  for (IService* service : holder->GetAll<IService>()) service->OnStart();
  data->OnDataReceived(Contents::GetDataResponseData(engine::ParseJson(StartUpReply())->AsTable()));
  Player::PlayerCards copies;
  for (auto& [id, card] : cards->Cards())
    copies[id] = std::make_shared<Player::PlayerCard>(
        Contents::PlayerCardData{.Id = id, .CardId = id, .Seal = id % 10});
  owned->ChangeLocalPlayerCardsBy(copies);
  builder->InitializeCardRetriever();

  auto copy = [&] {
    std::vector<CardInfos> rows;
    for (auto& row : catalogue->CardInfos()) rows.push_back(*row);
    benchmark::DoNotOptimize(rows.data());
  };
  Compare(
      state, [&] { builder->InitializeCardRetriever(); }, copy);
  state.counters["cards"] = double(catalogue->CardInfos().size());
}
BENCHMARK(BuildCardRows)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
