// The frames of a geared match, played with the hand: the update and the draw list of the busiest ones. The
// plain work: that frame's vertices, copied one by one.
#include "app/visits/table_player.hpp"
#include "bench/metered_player.hpp"
#include "game/table/fight_game_ui_controller.hpp"

using zolvek::app::TablePlayer;
using zolvek::ui::fight::FightState;

namespace {

struct BusiestFrame {
  double ours = 0, plain = 0;  // milliseconds
  auto operator<=>(const BusiestFrame&) const = default;
};

class Fighter : public MeteredPlayer {
 public:
  BusiestFrame ofFights, ofRounds;  // the second with the frames in which a round's cards are dealt

  using MeteredPlayer::MeteredPlayer;

  void PlayTheSameMatch() {
    GoHome();
    TellServer("rig", R"({"seed": 5, "geared": 5, "foe_geared": 5})");
    ofFights = ofRounds = {};
    Tap("_HOME_FIGHT");
    TablePlayer(*this).PlayMatch();
  }

 private:
  void TurnFrame() override {
    MeteredPlayer::TurnFrame();
    double ours = Longest(meter.Take());
    if (!std::exchange(_wasAtTable, TablePlayer::Table()) || !TablePlayer::Table()) return;
    if (ours > ofRounds.ours) ofRounds = {ours, PlainMilliseconds()};
    bool fights = TablePlayer::Table()->FightGame()->GetCurrentState() == FightState::ANIMATE_FIGHT;
    if (fights && ours > ofFights.ours) ofFights = {ours, PlainMilliseconds()};
  }

  bool _wasAtTable = false;
};

// The first match brings the pictures and the letters.
void BusiestFrameOfARound(benchmark::State& state) {
  constexpr double kEighthOfAFrame = 1000. / 60 / 8;
  Surroundings around;
  around.server.StartPlayersAs(R"({"deck": [103, 153, 183, 213, 233]})");
  Fighter player(around.server);
  zolvek::app::StartClient();
  player.PlayTheSameMatch();
  state.counters["ms, first match"] = player.ofFights.ours;
  BusiestFrame ofFights = player.ofFights, ofRounds = player.ofRounds;
  for (auto _ : state) {
    player.PlayTheSameMatch();
    ofFights = std::min(ofFights, player.ofFights);
    ofRounds = std::min(ofRounds, player.ofRounds);
  }
  state.counters["ms"] = ofFights.ours;
  state.counters["times plain"] = ofFights.ours / ofFights.plain;
  state.counters["ms, with dealing"] = ofRounds.ours;
  FailUnless(ofFights.ours < kEighthOfAFrame, state, "a fight takes more than an eighth of a frame");
}
BENCHMARK(BusiestFrameOfARound)->Iterations(3)->Unit(benchmark::kSecond);

}  // namespace

int main(int count, char** arguments) {
  return RunBenches(count, arguments);
}
