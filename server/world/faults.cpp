#include "server/world/faults.hpp"

#include <chrono>

namespace server {

static constexpr const char* kNames[] = {"none",    "late",   "late-answer",  "cut",
                                         "hang-up", "refuse", "lose-session", "garbage"};
static constexpr double kLatestAtRandom = 0.8;  // seconds

Fault Faults::FromName(const std::string& name) {
  for (size_t i = 0; i < std::size(kNames); ++i)
    if (name == kNames[i]) return Fault(i);
  return Fault::None;
}

void Faults::Next(Fault fault, std::string call, int times, double lateBySeconds) {
  std::lock_guard lock(_mutex);
  _planned.push_back({fault, std::move(call), times, lateBySeconds});
}

void Faults::AtRandom(double part, uint64_t seed, Fault only) {
  std::lock_guard lock(_mutex);
  _part = part;
  _only = only;
  _random.seed(seed);
}

void Faults::Turn(double seconds) {
  std::lock_guard lock(_mutex);
  _now += seconds;
  if (!_due.empty() && *_due.begin() <= _now) _released.notify_all();
}

bool Faults::WaitsForTurns() {
  std::lock_guard lock(_mutex);
  return !_due.empty() && *_due.begin() > _now;
}

bool Faults::IsHolding() {
  std::lock_guard lock(_mutex);
  return _held > 0;
}

void Faults::Stop() {
  std::lock_guard lock(_mutex);
  _planned.clear();
  _part = 0;
  ++_stops;
  _released.notify_all();
}

Faults::Planned Faults::Choose(const std::string& call) {
  bool onlyByName = call == kPictures || call == kFightPosts || call == kSocialPosts;
  for (auto planned = _planned.begin(); planned != _planned.end(); ++planned) {
    if (planned->call != call && (onlyByName || !planned->call.empty())) continue;
    Planned chosen = *planned;
    if (--planned->times <= 0) _planned.erase(planned);
    return chosen;
  }
  auto draw = [&] { return double(_random() >> 11) / double(1ull << 53); };
  if (onlyByName || _part <= 0 || draw() >= _part) return {};
  auto any = Fault(1 + _random() % (std::size(kNames) - 1));
  return {_only == Fault::None ? any : _only, "", 0, draw() * kLatestAtRandom, true};
}

Faults::Planned Faults::Take(const std::string& call) {
  std::unique_lock lock(_mutex);
  Planned chosen = Choose(call);
  chosen.stops = _stops;
  if (chosen.fault == Fault::Late) Wait(lock, chosen);
  return chosen;
}

void Faults::KeepBack(const Planned& taken) {
  std::unique_lock lock(_mutex);
  if (taken.fault == Fault::LateAnswer) Wait(lock, taken);
}

void Faults::Wait(std::unique_lock<std::mutex>& lock, const Planned& chosen) {
  ++_held;
  auto due = chosen.isRandom ? _due.insert(_now + chosen.seconds) : _due.end();
  _released.wait_for(lock, std::chrono::duration<double>(chosen.seconds),
                     [&] { return _stops != chosen.stops || (chosen.isRandom && *due <= _now); });
  if (chosen.isRandom) _due.erase(due);
  --_held;
}

}  // namespace server
