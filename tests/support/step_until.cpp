/*
 * Turns the servers and the engine in one thread, frame by frame, until a condition holds or the
 * real time is up.
 */
#include "support/step_until.hpp"

#include <chrono>
#include <thread>

#include "engine/object/engine.hpp"
#include "server/game_server.hpp"
#include "support/slow_phone.hpp"

static constexpr float kUsualFrame = 1 / 60.f;
static float longestFrame = kUsualFrame;

SlowPhone::SlowPhone() {
  longestFrame = 0.125f;
}

SlowPhone::~SlowPhone() {
  longestFrame = kUsualFrame;
}

testing::AssertionResult StepUntil(const std::function<bool()>& condition, double realSeconds) {
  using namespace std::chrono;
  engine::Engine& engine = engine::Engine::Current();
  auto end = steady_clock::now() + duration<double>(realSeconds);
  long first = engine::Now().frame;
  float frame = kUsualFrame;
  for (int idleFrames = 0; !condition();) {
    if (steady_clock::now() > end)
      return testing::AssertionFailure()
             << "still not so after " << realSeconds << " real seconds and " << engine::Now().frame - first
             << " frames" << (engine.WaitsForOutside() ? "; a server or a worker is still waited for" : "");
    bool outside = engine.WaitsForOutside() && !server::GameServer::WaitsForTurns();
    idleFrames = outside ? idleFrames + 1 : 0;
    // Sleeps longer with each idle frame, from 0.2 ms up to 2 ms, to leave the processor to those
    // waited for.
    if (outside) std::this_thread::sleep_for(microseconds(200) * std::min(idleFrames, 10));
    // Under a SlowPhone the frames last 1/60, 1/30, 1/15 and then 0.125 s; without one the cap
    // keeps them at 1/60. While something outside is waited for, the length neither passes nor
    // grows.
    float seconds = outside ? 0 : std::exchange(frame, std::min(2 * frame, longestFrame));
    server::GameServer::TurnAll(seconds);
    engine.Step(seconds);
  }
  return testing::AssertionSuccess();
}
