#pragma once
#include <cstdint>

#include "engine/base/math.hpp"

namespace engine::random {

// One generator for everything that only decorates; what must be hard to guess comes from
// base/secure_random.hpp.
void Seed(uint64_t seed);
float Value();                      // 0 to 1, both may come
float Range(float min, float max);  // both ends may come
int Range(int min, int end);        // end never comes; min when the range is empty
Vector3 InsideUnitSphere();

}  // namespace engine::random
