#include <benchmark/benchmark.h>

#include "networking/vexl/serializer.hpp"

using engine::Value;

// A table of about one megabyte, shaped like a reply: records of a few fields, with texts and numbers.
static Value Reply() {
  engine::ValueTable records;
  for (int i = 0; i < 9000; ++i)
    records.Set(i, Value::Table({{"id", i},
                                 {"name", "player number " + std::to_string(i)},
                                 {"score", 1.5f * float(i)},
                                 {"active", true},
                                 {"cards", Value::List({i, i + 1, i + 2})}}));
  return records;
}

static void Encode(benchmark::State& state) {
  Value reply = Reply();
  VEXL::Serializer serializer;
  size_t size = 0;
  for (auto _ : state) size += serializer.Encode(reply).size();
  state.SetBytesProcessed(int64_t(size));
}
BENCHMARK(Encode)->Unit(benchmark::kMillisecond);

static void Decode(benchmark::State& state) {
  VEXL::Serializer serializer;
  std::string message = serializer.Encode(Reply());
  for (auto _ : state) benchmark::DoNotOptimize(serializer.Decode(message));
  state.SetBytesProcessed(int64_t(message.size() * state.iterations()));
  state.counters["bytes"] = double(message.size());
}
BENCHMARK(Decode)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
