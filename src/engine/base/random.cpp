#include "engine/base/random.hpp"

#include <random>

namespace engine::random {

static std::mt19937_64& Generator() {
  static std::mt19937_64 generator{std::random_device{}()};
  return generator;
}

void Seed(uint64_t seed) {
  Generator().seed(seed);
}

float Value() {
  return float(Generator()() >> 40) / float((1 << 24) - 1);
}

float Range(float min, float max) {
  return min + (max - min) * Value();
}

int Range(int min, int end) {
  if (end <= min) return min;
  return std::uniform_int_distribution<int>(min, end - 1)(Generator());
}

Vector3 InsideUnitSphere() {
  for (;;) {
    Vector3 point{Range(-1.f, 1.f), Range(-1.f, 1.f), Range(-1.f, 1.f)};
    if (Dot(point, point) <= 1) return point;
  }
}

}  // namespace engine::random
