// Every screen, by the way that its visit takes: its longest frame, opening included, an ordinary frame in
// which it moves, and its rest. The plain work: copying its vertices.
#include <cstdio>

#include "app/visits/tour.hpp"
#include "app/visits/way_home.hpp"
#include "bench/metered_player.hpp"

using zolvek::app::Tour;

namespace {

constexpr double kSecondsOfRest = 2;
constexpr int kMostTicks = 4;  // in that time: a countdown's second, or the cursor of a field

// What never stands still, by the beginning of its pictures' names.
constexpr std::pair<std::string_view, const char*> kMoveOnPurpose[] = {
    {"home", "the home page"},
    {"popup-", "the home page behind it"},
    {"menu-hero-name", "the home page behind it"},
    {"client-too-old", "the home page behind it"},
    {"friends-challenge-notice", "the home page"},
    {"boot-", "a spinner"},
    {"login-game-data", "a spinner"},
    {"match-loading", "a spinner"},
    {"match-search-lost", "the home page behind it"},
    {"table-", "the time to choose"},
    {"match-emote", "the time to choose"},
};

// Frames of a screen that is left alone. Those in which a poll leaves or is answered don't count.
struct Rest {
  int moving = 0;
  int wasted = 0;  // they allocate, or write the list, and all looks as before
};

struct Screen {
  std::string name;
  double longest, ordinary, plain;
  Rest rest;

  const char* WhatMoves() const {
    if (rest.moving <= kMostTicks) return rest.moving == 0 ? "" : "a clock or a cursor";
    for (auto [beginning, what] : kMoveOnPurpose)
      if (name.starts_with(beginning)) return what;
    return nullptr;
  }
  bool IsQuick() const { return longest < kLongestFrame && ordinary < kOrdinaryFrame; }
  bool Rests() const { return rest.wasted == 0 && WhatMoves(); }

  void KeepLeast(const Screen& again) {
    longest = std::min(longest, again.longest);
    ordinary = std::min(ordinary, again.ordinary);
    plain = std::min(plain, again.plain);
  }
};

// Where a picture would be saved, all frames since the last one are put down to its screen.
class Surveyor : public MeteredPlayer {
 public:
  using MeteredPlayer::MeteredPlayer;
  std::vector<Screen> screens;

  void SaveNow(const std::string& name) override {
    engine::Engine::Current().Step(0);
    std::vector<Frame> frames = meter.Take();
    screens.push_back({name, Longest(frames), Ordinary(frames), PlainMilliseconds()});
  }
  void SaveStrip(const std::string& name, double seconds, int) override {
    Wait(seconds);
    SaveNow(name);
  }
  void Save(const std::string& name) override {
    Wait(0.5);
    _serverStands = true;
    Wait(1.5);
    SaveNow(name);
    Screen& screen = screens.back();
    screen.rest = LeaveAlone();
    // The sound of its opening may end only now, or a notice pass by itself.
    for (int again = 0; again < 3 && !screen.Rests(); ++again) screen.rest = LeaveAlone();
    _serverStands = false;
  }

 private:
  Rest LeaveAlone() {
    Rest rest;
    for (double end = engine::Now().realTime + kSecondsOfRest; engine::Now().realTime < end;) {
      engine::DrawList before = Shown();
      Wait(0.01);
      bool moves = Shown() != before;
      std::vector<Frame> frames = meter.Take();
      if (std::ranges::any_of(frames, &Frame::talks)) continue;
      rest.moving += moves;
      rest.wasted += !moves && (frames.back().draws || frames.back().allocations > 0);
    }
    return rest;
  }

  void TurnFrame() override {
    if (_serverStands)
      Visitor::TurnFrame();
    else
      MeteredPlayer::TurnFrame();
    if (_wasAtHome || _serverStands || !zolvek::app::IsHomePageFree()) return;
    _wasAtHome = true;
    SaveNow("(the way home)");
  }

  bool _serverStands = false;  // so that it does not go on to the next screen
  bool _wasAtHome = false;
};

std::vector<Screen> SurveyOnce(const Tour::Visit& visit, server::GameServer& server) {
  Surveyor surveyor(server);
  visit.go(surveyor);
  return surveyor.screens;
}

std::vector<Screen> Survey(const Tour::Visit& visit, server::GameServer& server) {
  std::vector<Screen> screens = SurveyOnce(visit, server);
  auto surveyAgain = [&] {
    for (const Screen& again : SurveyOnce(visit, server))
      if (auto same = std::ranges::find(screens, again.name, &Screen::name); same != screens.end())
        same->KeepLeast(again);
  };
  surveyAgain();
  RepeatUntil([&] { return std::ranges::all_of(screens, &Screen::IsQuick); }, surveyAgain);
  return screens;
}

void Print(const Screen& screen) {
  std::printf("  %-40s %6.1f %5.0fx %8.2f %4.0fx %8d %7d  %s%s%s\n", screen.name.c_str(), screen.longest,
              screen.longest / screen.plain, screen.ordinary, screen.ordinary / screen.plain,
              screen.rest.moving, screen.rest.wasted, screen.IsQuick() ? "" : "SLOW ",
              screen.Rests() ? "" : "RESTLESS ", screen.WhatMoves() ? screen.WhatMoves() : "");
}

bool IsChosen(const Tour::Visit& visit, std::span<char*> choices) {
  return choices.empty() ||
         std::ranges::any_of(choices, [&](char* choice) { return visit.name.starts_with(choice); });
}

}  // namespace

// bench_screens [VISIT...]
int main(int count, char** arguments) {
  Surroundings around;
  int all = 0, misses = 0;
  std::printf("%-42s %13s %14s %18s\n", "", "longest, ms", "ordinary, ms", "at rest: move, waste");
  for (const Tour::Visit& visit : zolvek::app::WholeTour().visits) {
    if (visit.name.starts_with("kit/") || !IsChosen(visit, {arguments + 1, size_t(count - 1)})) continue;
    std::puts(visit.name.c_str());
    try {
      for (const Screen& screen : Survey(visit, around.server)) {
        Print(screen);
        ++all;
        misses += !screen.IsQuick() || !screen.Rests();
      }
    } catch (const std::exception& failure) {
      std::printf("  FAILED: %s\n", failure.what());
      ++misses;
    }
    std::fflush(stdout);
  }
  std::printf("%d misses on %d screens\n", misses, all);
  return misses == 0 ? 0 : 1;
}
