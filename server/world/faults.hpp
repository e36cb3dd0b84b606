#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <random>
#include <set>
#include <string>

namespace server {

// What goes wrong on the way, told beforehand or at random: so a client can be tried against it.
enum class Fault { None, Late, Cut, Refuse, LoseSession, Garbage };

class Faults {
 public:
  static constexpr const char* kPictures = "/pictures";  // all of them; they fail only by this name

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

  Fault Take(const std::string& call);             // for the server: has waited when the answer is late
  static Fault FromName(const std::string& name);  // None for what is no fault

 private:
  struct Planned {
    Fault fault;
    std::string call;
    int times;
    double seconds;
    bool isRandom = false;
  };
  Planned Choose(const std::string& call);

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
