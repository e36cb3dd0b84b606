#pragma once
#include <deque>
#include <map>
#include <random>

#include "support/whole_client.hpp"

namespace zolvek::app {
class Sight;
}

// A player without a plan: he taps, drags, types and presses the back key at random, among whatever is shown.
// He finds a caught exception, a button that nothing is bound to, a screen that opens under an older one, a
// text key shown raw, and a client that he can't get back to its home page. A failure tells his last steps.
//   InMenu client;
//   client.Tap("_SHOP");
//   EXPECT_TRUE(Wanderer(client, 7).Walk(40));
class Wanderer {
 public:
  Wanderer(WholeClient& client, int seed) : _client(client), _seed(seed), _random(seed) {}

  // Afterwards the server's faults stop, and he goes to the home page and uses it.
  testing::AssertionResult Walk(int steps);

 private:
  using Sight = zolvek::app::Sight;
  using Screens = std::vector<engine::Ref<engine::SceneObject>>;

  void TakeStep();
  bool Act();
  bool UseControl(const Sight& sight);
  bool DragSomething(const Sight& sight);
  void TapAnywhere();
  double Pause();
  void Rest(double seconds);
  void GoHome();
  void Inspect(const Screens& before, bool wasOwnDoing);
  void UseHomePage();

  int Below(size_t count) { return int(_random() % count); }
  float Between(float least, float most) { return least + (most - least) * float(Below(1001)) / 1000; }
  void Note(const std::string& step);

  WholeClient& _client;
  int _seed, _steps = 0;
  std::mt19937 _random;
  std::map<std::string, int> _timesUsed;  // by the name of the control
  std::deque<std::string> _lastSteps;
};
