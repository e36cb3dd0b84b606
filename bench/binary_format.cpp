// The binary format. The plain work: a JSON library's own tree of the same table, written and read as text.
#include <rapidjson/document.h>
#include <rapidjson/writer.h>

#include "bench/measure.hpp"
#include "engine/format/json.hpp"
#include "networking/vexl/format/serializer.hpp"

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

static void EncodeOneMegabyte(benchmark::State& state) {
  Value reply = Reply();
  VEXL::Serializer serializer;
  rapidjson::Document plain;
  plain.Parse(engine::WriteJson(reply).c_str());
  Compare(
      state, [&] { benchmark::DoNotOptimize(serializer.Encode(reply)); },
      [&] {
        rapidjson::StringBuffer text;
        rapidjson::Writer writer(text);
        benchmark::DoNotOptimize(plain.Accept(writer));
      });
}
BENCHMARK(EncodeOneMegabyte)->Unit(benchmark::kMillisecond);

static void DecodeOneMegabyte(benchmark::State& state) {
  VEXL::Serializer serializer;
  std::string message = serializer.Encode(Reply()), text = engine::WriteJson(Reply());
  Compare(
      state, [&] { benchmark::DoNotOptimize(serializer.Decode(message)); },
      [&] { benchmark::DoNotOptimize(rapidjson::Document().Parse(text.c_str()).HasParseError()); });
  state.counters["MB"] = double(message.size()) / 1e6;
}
BENCHMARK(DecodeOneMegabyte)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
