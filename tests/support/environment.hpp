#pragma once
#include <cstdlib>

inline int FromEnvironment(const char* name, int usual) {
  const char* asked = std::getenv(name);
  return asked ? std::atoi(asked) : usual;
}

// Of a seeded test. Every run of the tests makes a few; SOAK_RUNS=50 asks for more, as scripts/soak does.
inline int SoakRuns(int usual) {
  return FromEnvironment("SOAK_RUNS", usual);
}
