/*
 * Fuzzes the JSON reader and writer with both ways of keeping numbers.
 */
#include "engine/format/json.hpp"

#include "seeds.hpp"

using namespace engine;

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  PlantSeeds(*count, *arguments,
             {R"({"success":true,"data":[1,-2.5e3,"\u00e9\ud83d\ude00",null,{}]})", "[[[]]]", "1e400"});
  return 0;
}

// Whatever can be read can be written, and that reads the same.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  for (JsonNumbers numbers : {JsonNumbers::Double, JsonNumbers::Exact}) {
    auto value = ParseJson({data, size}, numbers);
    if (!value) continue;
    std::string text = WriteJson(*value);
    auto again = ParseJson(text, numbers);
    // The two written texts are compared, not the input, whose spacing and escapes may differ from
    // what the writer chooses. Failing to read the written text is an error too.
    if (!again || WriteJson(*again) != text) __builtin_trap();
  }
  return 0;
}
