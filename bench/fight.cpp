// The frames of a geared match, played with the hand: the update and the draw list of the busiest ones. The
// plain work: that frame's vertices, copied one by one.
#include <thread>

#include "app/features.hpp"
#include "app/visits/table_player.hpp"
#include "bench/measure.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/scene_painter.hpp"
#include "engine/storage/files.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "server/game_server.hpp"
#include "server/match/rigging.hpp"
#include "system/config/config_site.hpp"

using zolvek::app::TablePlayer;
using zolvek::ui::fight::FightState;

namespace {

struct BusiestFrame {
  double ours = 0, plain = 0;  // milliseconds
};

class TimedPlayer : public zolvek::app::PatientPlayer {
 public:
  BusiestFrame ofFights, ofRounds;  // the second with the frames in which a round's cards are built

  TimedPlayer() {
    engine::files::SetPersistentFolder(_folder.Path());
    _engine.emplace();
    _server.Serve(_engine->Assets().Shared<zolvek::kradel::config::ConfigSiteWrapper>().Profile);
    _server.StartPlayersAs(R"({"deck": [103, 153, 183, 213, 233]})");
    zolvek::app::RegisterFeatures();
    zolvek::app::StartClient();
  }

  void PlayTheSameMatch() {
    GoHome();
    _server.Do([](server::World& world) {
      RigMatches(world, {{"seed", 5}, {"geared", 5}, {"foe_geared", 5}});
    });
    ofFights = ofRounds = {};
    Tap("_HOME_FIGHT");
    TablePlayer(*this).PlayMatch();
  }

 private:
  bool TurnUntil(const Condition& isSo) override {
    while (!isSo()) {
      if (_engine->WaitsForOutside()) std::this_thread::sleep_for(std::chrono::microseconds(200));
      Turn(_engine->WaitsForOutside() ? 0 : kFrame);
    }
    return true;
  }

  void Turn(float seconds) {
    server::GameServer::TurnAll(seconds);
    bool wasAtTable = TablePlayer::Table();
    double ours = MillisecondsFor([&] {
      _engine->Step(seconds);
      _list.Clear();
      PaintScenes(_list, engine::FitCanvas(1080, 1920));
    });
    if (!wasAtTable || !TablePlayer::Table()) return;
    BusiestFrame frame{ours, MillisecondsFor([this] { CopyVertices(); })};
    if (ours > ofRounds.ours) ofRounds = frame;
    bool fights = TablePlayer::Table()->FightGame()->GetCurrentState() == FightState::ANIMATE_FIGHT;
    if (fights && ours > ofFights.ours) ofFights = frame;
  }

  void CopyVertices() {
    _copy.clear();
    for (const engine::Vertex& vertex : _list.vertices) _copy.push_back(vertex);
    benchmark::DoNotOptimize(_copy.data());
  }

  engine::files::ScratchFolder _folder;
  server::GameServer _server;
  std::optional<engine::Engine> _engine;
  engine::DrawList _list;
  std::vector<engine::Vertex> _copy;
};

// The first match brings the pictures and the letters.
void BusiestFrameOfARound(benchmark::State& state) {
  engine::PrintLog(false);
  TimedPlayer player;
  player.PlayTheSameMatch();
  state.counters["ms, first match"] = player.ofFights.ours;
  for (auto _ : state) player.PlayTheSameMatch();
  state.counters["ms"] = player.ofFights.ours;
  state.counters["times plain"] = player.ofFights.ours / player.ofFights.plain;
  state.counters["ms, with dealing"] = player.ofRounds.ours;
}
BENCHMARK(BusiestFrameOfARound)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace

BENCHMARK_MAIN();
