#pragma once
#include <cstddef>
#include <cstdint>

namespace server::referee {

// The same seed gives the same numbers, on every machine.
class Chance {
 public:
  explicit Chance(uint64_t seed = 0) : _state(seed) {}

  uint64_t Next() {  // SplitMix64
    uint64_t bits = _state += 0x9e3779b97f4a7c15;
    bits = (bits ^ (bits >> 30)) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ (bits >> 27)) * 0x94d049bb133111eb;
    return bits ^ (bits >> 31);
  }
  int32_t Below(size_t end) { return int32_t(Next() % end); }

 private:
  uint64_t _state;
};

}  // namespace server::referee
