#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <random>
#include <set>
#include <string>

namespace server {

// What goes wrong on the way, told beforehand or at random: so a client can be tried against it. A call can
// come late, and so can its answer, which may be out of date by then. An answer is cut in its middle; who
// hangs up has done the call, too, and sends nothing. A message on a link gets lost before it is heard.
enum class Fault { None, Late, LateAnswer, Cut, HangUp, Refuse, LoseSession, Garbage };

class Faults {
 public:
  // All pictures, and what the links post over HTTP. These fail only by their names.
  static constexpr const char *kPictures = "/pictures", *kFightPosts = "/fight", *kSocialPosts = "/social";

  // For the next calls of that action or page; of any when it is empty.
  void Next(Fault fault, std::string call = {}, int times = 1, double lateBySeconds = 1);
  // From now on for a part of all calls, 0 to 1: that fault, or any. The same seed brings the same faults.
  void AtRandom(double part, uint64_t seed, Fault only = Fault::None);
  // What is late at random is so for a moment of the server's clock, which tests turn faster than the real
  // one.
  void Turn(double seconds);
  bool WaitsForTurns();
  bool IsHolding();  // a late answer is being kept back
  void Stop();       // everything works again, and late answers go out at once

  static Fault FromName(const std::string& name);  // None for what is no fault

  // The rest is what the server calls.
  struct Planned {
    Fault fault = Fault::None;
    std::string call = {};
    int times = 1;
    double seconds = 0;
    bool isRandom = false;
    int stops = 0;  // before it was taken
  };
  Planned Take(const std::string& call);  // has waited when the call is late
  void KeepBack(const Planned& taken);    // waits when the answer is late

 private:
  Planned Choose(const std::string& call);
  void Wait(std::unique_lock<std::mutex>& lock, const Planned& chosen);

  std::mutex _mutex;
  std::condition_variable _released;
  int _stops = 0, _held = 0;
  std::deque<Planned> _planned;
  double _part = 0, _now = 0;
  std::multiset<double> _due;  // of what is late at random
  Fault _only = Fault::None;
  std::mt19937_64 _random;
};

}  // namespace server
