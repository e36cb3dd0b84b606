#pragma once
#include <cstdint>
#include <string_view>

namespace AshvarKradel::currency {

// The game data may list further ones; they are carried by their numbers.
enum class Currencies : int32_t { NONE = 0, SOFT = 1, HARD = 2, ITEM_FRAGMENTS = 3 };

// The words by which servers name currencies.
struct Currency {
  static constexpr std::string_view SOFT_CURRENCY_NAME = "cash", SOFT = "soft";
  static constexpr std::string_view HARD_CURRENCY_NAME = "coins", HARD = "hard";
  static constexpr std::string_view REAL_CURRENCY_NAME = "real";

  static constexpr Currencies ParseToCurrencies(std::string_view word) {
    if (word == SOFT_CURRENCY_NAME || word == SOFT) return Currencies::SOFT;
    if (word == HARD_CURRENCY_NAME || word == HARD) return Currencies::HARD;
    return Currencies::NONE;
  }
};

}  // namespace AshvarKradel::currency

namespace AshvarKradel {

// What something costs or gives.
struct Price {
  currency::Currencies Currency = currency::Currencies::NONE;
  int32_t Amount = 0;

  bool operator==(const Price&) const = default;
};

}  // namespace AshvarKradel
