#include "support/step_until.hpp"

#include <chrono>
#include <thread>

#include "engine/object/engine.hpp"
#include "server/game_server.hpp"

testing::AssertionResult StepUntil(const std::function<bool()>& condition, double realSeconds) {
  using namespace std::chrono;
  engine::Engine& engine = engine::Engine::Current();
  auto end = steady_clock::now() + duration<double>(realSeconds);
  long first = engine::Now().frame;
  while (!condition()) {
    if (steady_clock::now() > end)
      return testing::AssertionFailure()
             << "still not so after " << realSeconds << " real seconds and " << engine::Now().frame - first
             << " frames" << (engine.WaitsForOutside() ? "; a server or a worker is still waited for" : "");
    bool outside = engine.WaitsForOutside();
    if (outside) std::this_thread::sleep_for(microseconds(200));
    float seconds = outside ? 0 : 1 / 60.f;
    server::GameServer::TurnAll(seconds);
    engine.Step(seconds);
  }
  return testing::AssertionSuccess();
}
