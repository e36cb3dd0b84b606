/*
 * A custom mutator for libFuzzer that keeps JSON readable. It parses the input, walks down to one
 * randomly chosen value, replaces or drops it and writes the whole text again. When that is not
 * possible, libFuzzer's own mutation of bytes takes over.
 */
#pragma once
#include <cstring>
#include <random>

#include "engine/format/json.hpp"

// For targets that read JSON. Changed bytes seldom leave it readable, so every other input changes one value.
extern "C" size_t LLVMFuzzerMutate(char* data, size_t size, size_t most);

// Values at the edges of what readers expect: empty, negative, very large or of another type. Each
// must be valid JSON, as the result is used without a check.
inline engine::Value OddValue(std::mt19937& random) {
  static const char* const kOdd[] = {
      "null", "true", "false",  "0",    "-1",    "1",          "7",           "99",
      "0.5",  "1e30", "-1e300", "\"\"", "\"x\"", "\"-1\"",     "2147483647",  "-2147483648",
      "[]",   "{}",   "[null]", "[{}]", "[[]]",  "{\"1\":{}}", "99999999999", "9223372036854775807"};
  return *engine::ParseJson(kOdd[random() % std::size(kOdd)], engine::JsonNumbers::Exact);
}

// Somewhere inside, one value is replaced or left out.
inline engine::Value Mangled(const engine::Value& value, std::mt19937& random) {
  // Nothing inside to choose from, so the value itself is replaced.
  if (value.Size() == 0) return OddValue(random);
  const size_t chosen = random() % value.Size();
  const bool drops = random() % 8 == 0;
  auto changed = [&](const engine::Value& old) {
    // Four times in five the walk goes deeper; otherwise the whole entry is replaced, with all it
    // contains.
    return random() % 5 ? Mangled(old, random) : OddValue(random);
  };
  size_t at = 0;
  if (value.IsList()) {
    engine::ValueList list;
    for (const engine::Value& entry : value.AsList())
      if (at++ != chosen)
        list.push_back(entry);
      else if (!drops)
        list.push_back(changed(entry));
    return list;
  }
  engine::ValueTable table;
  for (auto& [key, entry] : value.AsTable())
    if (at++ != chosen)
      table.Set(key, entry);
    else if (!drops)
      table.Set(key, changed(entry));
  return table;
}

extern "C" size_t LLVMFuzzerCustomMutator(char* data, size_t size, size_t most, unsigned seed) {
  // Seeded by libFuzzer, so the same seed gives the same change again.
  std::mt19937 random(seed);
  auto value = random() % 2 ? engine::ParseJson({data, size}, engine::JsonNumbers::Exact) : std::nullopt;
  std::string text = value ? engine::WriteJson(Mangled(*value, random)) : "";
  // The buffer has not been touched yet, so the byte mutation starts from the original input. The
  // size check also keeps the copy below within the buffer.
  if (text.empty() || text.size() > most) return LLVMFuzzerMutate(data, size, most);
  std::memcpy(data, text.data(), text.size());
  return text.size();
}
