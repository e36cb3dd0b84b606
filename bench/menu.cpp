// From the switch to the menu until the home page takes a tap, and the menu at rest.
#include <thread>

#include "app/features.hpp"
#include "app/visits/hand.hpp"
#include "bench/allocations.hpp"
#include "bench/measure.hpp"
#include "collection/page/card_lists.hpp"
#include "collection/page/collection_page_ui_controller.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/atlas.hpp"
#include "engine/render/scene_painter.hpp"
#include "engine/storage/files.hpp"
#include "server/catalogue/catalogue.hpp"
#include "server/game_server.hpp"
#include "system/config/config_site.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/preparing/prepared_component.hpp"
#include "system/scene/registration.hpp"

using namespace zolvek::system::scene;

namespace {

constexpr float kFrame = 1 / 60.f;

struct Nothing : PreparedComponent {
  void OnReady() override {}
};

struct Scratch {
  engine::files::ScratchFolder folder;
  Scratch() { engine::files::SetPersistentFolder(folder.Path()); }
};

// The whole client beside its server. It writes its draw lists as for a window, and has none.
struct Client {
  explicit Client(size_t cards, bool ownsThemAll = false) {
    engine::PrintLog(false);
    server.Do([&](server::World& world) {
      engine::ValueList& characters = world.data["characters"].AsList();
      for (size_t i = 0; characters.size() * server::kLevels < cards; ++i)
        characters.push_back(engine::Value(characters[i]));
      if (!ownsThemAll) return;
      engine::ValueList& owned = world.data["first_cards"].AsList();
      owned.clear();
      for (size_t i = 0; i < characters.size(); ++i)
        for (int level = 1; level <= server::kLevels; ++level) owned.emplace_back(server::CardId(i, level));
    });
    server.StartPlayersAs(R"({"name": "Mirelle", "level": 9})");
    server.Serve(engine.Assets().Shared<zolvek::kradel::config::ConfigSiteWrapper>().Profile);
    zolvek::app::RegisterFeatures();
    Registration::Current().Scenes(
        elsewhere, 0,
        {{SceneAt("bench/elsewhere"), [](auto& scene) { AddPrepared<Nothing>(scene, "nothing"); }}});
    zolvek::app::StartClient();
    engine._draw = [this] { Draw(); };
    TapWhenThere("_PLAY_NOW");
    TurnUntil([&] { return hand.CanTap("league medal"); });
    Rest(3);
  }

  void Draw() {
    if (std::exchange(seenChanges, engine.Changes()) == engine.Changes()) return;
    ++drawings;
    engine::Atlas::Current().WriteFrame([&] {
      list.Clear();
      engine::PaintScenes(list, engine::FitCanvas(1080, 1920));
    });
  }

  // The server's threads work between two frames. Returns the processor time of this one.
  double Turn() {
    std::this_thread::sleep_for(std::chrono::milliseconds(8));
    double time = MillisecondsFor([&] { engine.Step(kFrame); });
    longest = std::max(longest, time);
    return time;
  }
  void TurnUntil(const std::function<bool()>& isSo) {
    for (int frames = 0; !isSo(); ++frames, Turn())
      if (frames > 5000) throw std::runtime_error("the client is stuck");
  }
  void TapWhenThere(const char* control) {
    TurnUntil([&] { return hand.CanTap(control); });
    hand.Tap(control);
  }
  void Rest(float seconds) {
    for (float time = 0; time < seconds; time += kFrame) Turn();
  }
  static void SwitchTo(ContextScenes& context) {
    zolvek::system::Get<ISceneSwitcherSystem>()->SwitchToContext(context);
  }

  Scratch scratch;
  server::GameServer server;
  engine::Engine engine;
  ContextScenes& elsewhere = engine.Assets().Shared<ContextScenes>("elsewhere");
  zolvek::app::Hand hand;
  engine::DrawList list;
  uint64_t seenChanges = 0;
  int drawings = 0;
  double longest = 0;
};

// As after each match. The longest frame is of all that follows too: the other screens, the reply.
void FromTheSwitchToTheHomePage(benchmark::State& state) {
  Client client(size_t(state.range(0)));
  double time = 0, frames = 0, longest = 0;
  for (auto _ : state) {
    client.SwitchTo(client.elsewhere);
    client.Rest(0.5f);
    client.longest = 0;
    client.SwitchTo(MainMenuContext());
    for (; !client.hand.CanTap("_HOME_FIGHT"); ++frames) time += client.Turn();
    client.Rest(1.5f);
    longest = std::max(longest, client.longest);
  }
  state.counters["ms"] = time / double(state.iterations());
  state.counters["frames"] = frames / double(state.iterations());
  state.counters["longest frame in ms"] = longest;
  if (longest > 16) state.SetLabel("a frame took more than 16 ms");
}
BENCHMARK(FromTheSwitchToTheHomePage)->Arg(60)->Arg(2500)->Iterations(5)->Unit(benchmark::kMillisecond);

// Countdowns and polls wake it now and then. The frames between them neither draw nor allocate.
void RestingOnAnotherPage(benchmark::State& state, const char* button) {
  constexpr int kFrames = 240, kMostThatWake = 12;
  Client client(60);
  client.TapWhenThere(button);
  client.Rest(3);
  int allocating = 0;
  client.drawings = 0;
  for (auto _ : state)
    for (int i = 0; i < kFrames; ++i) {
      long before = allocations;
      client.Turn();
      allocating += allocations != before;
    }
  state.counters["frames that allocate"] = allocating;
  state.counters["frames that draw"] = client.drawings;
  if (std::max(allocating, client.drawings) > kMostThatWake) state.SkipWithError("it does not rest");
}
BENCHMARK_CAPTURE(RestingOnAnotherPage, cards, "cards tab")->Iterations(1);
BENCHMARK_CAPTURE(RestingOnAnotherPage, options, "_HOME_SETTINGS")->Iterations(1);

// ---- the collection

// The longest frame from a tap until all has come to rest.
double LongestFrameAfter(Client& client, const char* control) {
  client.TurnUntil([&] { return client.hand.CanTap(control); });
  double tap = MillisecondsFor([&] { client.hand.Tap(control); });
  client.longest = tap + client.Turn();
  client.Rest(0.6f);
  return client.longest;
}

// Each time after the catalogue was built anew, so that the grid has to be filled.
void OpeningAndFilteringTheCollection(benchmark::State& state) {
  Client client(size_t(state.range(0)), true);
  double opening = 0, filtering = 0;
  for (auto _ : state) {
    zolvek::system::Get<AshvarKradel::Player::IPlayerCardCollectionService>()
        ->OnLocalPlayerCardsBeenChanged();
    opening = std::max(opening, LongestFrameAfter(client, "cards tab"));
    LongestFrameAfter(client, "_COLLECTION_FILTERS");
    for (const char* option : {"filters/option 2", "filters/option 2", "_FILTER_SEE_CARDS"})
      filtering = std::max(filtering, LongestFrameAfter(client, option));
    LongestFrameAfter(client, "fight tab");
  }
  state.counters["opening in ms"] = opening;
  state.counters["filtering in ms"] = filtering;
  if (std::max(opening, filtering) > 16) state.SetLabel("a frame took more than 16 ms");
}
BENCHMARK(OpeningAndFilteringTheCollection)->Arg(60)->Arg(2500)->Iterations(3)->Unit(benchmark::kMillisecond);

// Down ten lines and up again.
void ScrollingTheCollection(benchmark::State& state) {
  constexpr int kFrames = 160;
  Client client(size_t(state.range(0)), true);
  LongestFrameAfter(client, "cards tab");
  auto& page = zolvek::system::Get<zolvek::controller::CollectionPageUIController>()->View();
  double time = 0;
  for (auto _ : state)
    for (int frame = 0; frame < kFrames; ++frame) {
      float line = float(kFrames / 2 - std::abs(frame - kFrames / 2)) / 8;
      time += MillisecondsFor([&] { page._collectionCardList->_carousel->ScrollToElementAt(line); });
      time += client.Turn();
    }
  state.counters["ms a frame"] = time / double(state.iterations() * kFrames);
}
BENCHMARK(ScrollingTheCollection)->Arg(60)->Arg(2500)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
