#pragma once
#include <deque>
#include <map>
#include <random>
#include <set>

#include "support/wandering/surprises.hpp"
#include "support/whole_client.hpp"

namespace zolvek::app {
class Sight;
}

// A player without a plan, who taps, drags, types and presses the back key at random, among whatever is
// shown, and is drawn to what they haven't tried. They find a caught exception, a button that nothing is
// bound to, a screen that opens under an older one, a text key shown raw, and a client that doesn't get back
// to its home page, or that then shows other belongings than the server has. A failure tells the last steps.
//   InMenu client;
//   client.Tap("shop tab");
//   EXPECT_TRUE(Wanderer(client, 7).Walk(40));
class Wanderer {
 public:
  enum class Weather {
    Still,        // nothing happens but what the wanderer does
    Fair,         // surprises, and answers that come late
    Foul,         // surprises, links are cut, and calls fail, in another way on each outing
    FoulInMenus,  // but not at the table, so that matches get to their end
  };
  struct Diary {
    int steps = 0, matches = 0, wholeMatches = 0, comparisons = 0;
    std::set<std::string> scenes;  // that have opened
  };

  Wanderer(WholeClient& client, int seed, Weather weather = Weather::Still)
      : _client(client), _weather(weather), _seed(seed), _random(seed) {}

  // Afterwards the server's faults stop, and the wanderer goes to the home page and uses it.
  testing::AssertionResult Walk(int steps);
  Diary diary;

 private:
  using Sight = zolvek::app::Sight;
  using Screens = std::vector<engine::Ref<engine::SceneObject>>;

  void TakeStep();
  void MakeWeather();
  void SetClock();
  void Meet(std::span<const Surprise> surprises);
  bool PlayAsIntended();
  bool Act();
  bool UseControl(const Sight& sight);
  void TypeInto(engine::SceneObject* control);
  bool DragSomething(const Sight& sight);
  void TapAnywhere();
  double Pause();
  void Rest(double seconds);
  void GoHome();
  void ComeHome();
  std::vector<std::string> DifferencesThatLast();

  void OpenEyes();
  void Watch();
  void Inspect(const Screens& before, bool wasOwnDoing);
  void UseHomePage();
  void Report(const std::vector<std::string>& findings);

  int Below(size_t count) { return int(_random() % count); }
  float Between(float least, float most) { return least + (most - least) * float(Below(1001)) / 1000; }
  void Note(const std::string& step);

  WholeClient& _client;
  Weather _weather;
  int _seed, _outing = _seed;
  std::mt19937 _random;
  std::map<std::string, int> _timesUsed;  // by the kind of control
  std::deque<std::string> _lastSteps;
  bool _isAtTable = false, _hasSeenEnd = false;
};
