#pragma once
#include "ui/cards/catalogue/card_infos.hpp"

// Which cards the grid shows, and in which order.
namespace zolvek::ui::collection::card {

// New cards first, then those with extra dice, the higher levels and the rest, exclusive ones first in each;
// last those that the player doesn't own.
cardRetriever::CardRows SortCollection(const cardRetriever::CardRows& rows);

enum class FilterKind { Guild, Class, Race, Level, Seal, CardType };

struct FilterOption {
  FilterKind Kind = FilterKind::Guild;
  int32_t Id = 0;  // the aggregate's, or the level, the seal, the type

  bool operator==(const FilterOption&) const = default;
  bool Keeps(const cardRetriever::CardInfos& row) const;
};
using FilterOptions = std::vector<FilterOption>;

FilterOptions BuildOptionList(FilterKind kind);  // from the game's data

}  // namespace zolvek::ui::collection::card
