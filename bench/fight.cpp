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

// The frame that deals a round's cards is a part of its own.
using Part = std::pair<int32_t /*round*/, FightState>;
constexpr FightState kDealing = FightState::NONE;
using BusiestFrames = std::map<Part, BusiestFrame>;

bool AreQuick(const BusiestFrames& frames) {
  constexpr double kEighthOfAFrame = 1000. / 60 / 8;
  return std::ranges::all_of(frames, [](auto& entry) { return entry.second.ours < kEighthOfAFrame; });
}

class Fighter : public MeteredPlayer {
 public:
  using MeteredPlayer::MeteredPlayer;

  BusiestFrames PlayTheSameMatch() {
    GoHome();
    TellServer("rig", R"({"seed": 5, "geared": 5, "foe_geared": 5})");
    Tap("_HOME_FIGHT");
    TablePlayer(*this).PlayMatch();
    return std::exchange(_busiest, {});
  }

 private:
  void TurnFrame() override {
    MeteredPlayer::TurnFrame();
    double ours = Longest(meter.Take());
    if (!TablePlayer::Table()) return;
    auto& table = *TablePlayer::Table()->FightGame();
    int32_t round = table.Info().CurrentRound;
    bool deals = std::exchange(_round, round) != round;
    BusiestFrame& busiest = _busiest[{round, deals ? kDealing : table.GetCurrentState()}];
    if (ours > busiest.ours) busiest = {ours, PlainMilliseconds()};
  }

  BusiestFrames _busiest;
  int32_t _round = 0;
};

BusiestFrame BusiestIn(const BusiestFrames& frames, FightState state) {
  BusiestFrame busiest;
  for (auto& [part, frame] : frames)
    if (part.second == state) busiest = std::max(busiest, frame);
  return busiest;
}

// Each part counts with the least of all matches. The first one brings the pictures and the letters.
void BusiestFrameOfARound(benchmark::State& state) {
  Surroundings around;
  around.server.StartPlayersAs(R"({"deck": [103, 153, 183, 213, 233]})");
  Fighter player(around.server);
  zolvek::app::StartClient();
  BusiestFrames least = player.PlayTheSameMatch();
  auto playAgain = [&] {
    BusiestFrames again = player.PlayTheSameMatch();
    std::erase_if(least, [&](auto& entry) { return !again.contains(entry.first); });
    for (auto& [part, frame] : least) frame = std::min(frame, again[part]);
  };
  for (auto _ : state) playAgain();
  RepeatUntil([&] { return AreQuick(least); }, playAgain);
  BusiestFrame fight = BusiestIn(least, FightState::ANIMATE_FIGHT);
  state.counters["ms"] = fight.ours;
  state.counters["times plain"] = fight.ours / fight.plain;
  state.counters["ms, dice"] = BusiestIn(least, FightState::DICE_CHOICE).ours;
  state.counters["ms, choosing"] = BusiestIn(least, FightState::CARD_CHOICE).ours;
  state.counters["ms, dealing"] = BusiestIn(least, kDealing).ours;
  FailUnless(AreQuick(least), state, "a frame of a round takes more than its eighth");
}
BENCHMARK(BusiestFrameOfARound)->Iterations(7)->Unit(benchmark::kSecond);

}  // namespace

int main(int count, char** arguments) {
  return RunBenches(count, arguments);
}
