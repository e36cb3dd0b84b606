#pragma once
#include <cstdint>
#include <stdexcept>

#include "engine/base/value.hpp"

// What the writer and the reader of messages agree on.
namespace VEXL {

enum Tag : uint8_t {
  kNull = 0,
  kFalse = 1,
  kTrue = 2,
  kInt = 3,
  kFloat = 4,
  kText = 5,
  kDate = 9,
  kArray = 10,
  kArrayList = 11,
  kHashtable = 12,
  kList = 13,
  kDictionary = 14,
  kRecord = 200,
  kPack = 250,
  kReference = 251,
  kReserved = 252,
  kEncrypted = 253,
  kCompressed = 254,
};

inline constexpr int kDeepest = 200;                   // lists within lists, written
inline constexpr int kDeepestRead = 2 * kDeepest + 2;  // a reference and what it refers to are two steps

struct Level {
  Level(int& depth, int deepest) : _depth(depth) {
    if (depth >= deepest) throw std::runtime_error("a value is nested too deeply for a message");
    ++_depth;
  }
  ~Level() { --_depth; }
  int& _depth;
};

void CheckKey(const engine::Value& key);  // throws when it can't be the key of a table

}  // namespace VEXL
