#pragma once
#include <cstdint>

namespace zolvek::extension::runtime::ExtInt {

// Within 0 and mod for negative numbers too; 0 for a mod of 0.
constexpr int Mod(int x, int mod) {
  return mod == 0 ? 0 : int((int64_t(x) % mod + mod) % mod);
}

}  // namespace zolvek::extension::runtime::ExtInt
