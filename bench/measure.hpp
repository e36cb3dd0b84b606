#pragma once
#include <benchmark/benchmark.h>
#include <time.h>

#include <chrono>

// Benches tell how many times longer our work takes than plain work of the same size. Both run in turns and
// count the processor's time, so the ratio holds on a slow or a busy machine too.

inline double CpuMilliseconds(clockid_t whose = CLOCK_THREAD_CPUTIME_ID) {
  timespec time;
  clock_gettime(whose, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

template <class Work>
double MillisecondsFor(Work&& work, clockid_t whose = CLOCK_THREAD_CPUTIME_ID) {
  double begin = CpuMilliseconds(whose);
  work();
  return CpuMilliseconds(whose) - begin;
}

// CLOCK_PROCESS_CPUTIME_ID counts what other threads do for the work, too.
template <class Work, class Plain>
void Compare(benchmark::State& state, Work&& work, Plain&& plain, clockid_t whose = CLOCK_THREAD_CPUTIME_ID) {
  double ours = 0, plainly = 0;
  for (auto _ : state) {
    plainly += MillisecondsFor(plain, whose);
    ours += MillisecondsFor(work, whose);
  }
  state.counters["ms"] = ours / double(state.iterations());
  state.counters["times plain"] = ours / plainly;
}

// ---- limits

// Other programs only ever add time, often for half a minute, so slow work gets a minute more.
template <class IsQuick, class Work>
void RepeatUntil(IsQuick&& isQuick, Work&& work) {
  auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
  while (!isQuick() && std::chrono::steady_clock::now() < end) work();
}

inline bool someLimitIsMissed = false;

// The figures are printed all the same.
inline void FailUnless(bool holds, benchmark::State& state, const char* otherwise) {
  if (holds) return;
  state.SetLabel(std::string("MISSED: ") + otherwise);
  someLimitIsMissed = true;
}

inline int RunBenches(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
  return someLimitIsMissed ? 1 : 0;
}
