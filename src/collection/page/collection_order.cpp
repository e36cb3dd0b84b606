/*
 * Orders the cards for the grid, tests them against filters and lists the choices that a filter
 * can offer. Sorting takes one group after another out of the owned cards, so a card lands in the
 * first group that fits it. A filter compares a single number for each card, which ValueOf reads
 * according to the kind.
 */
#include "collection/page/collection_order.hpp"

#include "data/cards/i_card_service.hpp"
#include "system/registry/registry.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/seals/seal_infos_retriever.hpp"

namespace zolvek::ui::collection::card {

using cardRetriever::CardInfos;
using cardRetriever::CardRow;
using cardRetriever::CardRows;

// ---- the sort

// Takes them out of the list, the last one first.
static CardRows Extract(CardRows& list, bool (*test)(const CardInfos&)) {
  CardRows group;
  // Walking backwards reverses the group: from A, B, C, where A and C pass, it returns C, A and
  // leaves B.
  for (auto row = list.rbegin(); row != list.rend(); ++row)
    if (test(**row)) group.push_back(*row);
  // Removal is a second pass, because erasing during the walk would invalidate its iterators.
  std::erase_if(list, [&](const CardRow& row) { return test(*row); });
  return group;
}

CardRows SortCollection(const CardRows& rows) {
  // The order counts: a level 3 card with an extra die goes with the dice.
  constexpr bool (*kRanks[])(const CardInfos&) = {
      [](const CardInfos& row) { return row.NumberOfExtraDice >= 1; },
      [](const CardInfos& row) { return row.Level == 3; },
      [](const CardInfos& row) { return row.Level == 2; }};

  CardRows owned, notOwned;
  for (const CardRow& row : rows) (row->IsCardOwned ? owned : notOwned).push_back(row);
  // Taken before the exclusive ones, so a card that is both new and exclusive stands among the
  // new.
  CardRows sorted = Extract(owned, [](const CardInfos& row) { return row.IsCardNew; });
  CardRows exclusive = Extract(owned, [](const CardInfos& row) { return row.IsEx; });

  auto append = [&](const CardRows& group) { sorted.insert(sorted.end(), group.begin(), group.end()); };
  // Owned A (level 2), B (level 3), C (exclusive, level 2) and D (new), without dice, become D, B,
  // C, A.
  for (auto hasRank : kRanks) {
    append(Extract(exclusive, hasRank));
    append(Extract(owned, hasRank));
  }
  // Left without a rank. These were reversed once when taken out of owned, while the remaining
  // owned cards keep their input order.
  append(exclusive);
  append(owned);
  append(notOwned);
  return sorted;
}

// ---- filters

static int32_t ValueOf(const CardInfos& row, FilterKind kind) {
  switch (kind) {
    case FilterKind::Level:
      return row.Level;
    case FilterKind::Seal:
      return int32_t(row.SealState);
    case FilterKind::CardType:
      return int32_t(row.ReturnType());
    default:
      // Guild, Class and Race must have the same numbers in both enums for this cast to hold.
      return IdOfAgregat(row.Agregats, cardRetriever::AgregatType(kind));
  }
}

bool FilterOption::Keeps(const CardInfos& row) const {
  return ValueOf(row, Kind) == Id;
}

FilterOptions BuildOptionList(FilterKind kind) {
  FilterOptions options;
  // Keeps the first of equal ids, in the order they are met.
  auto offer = [&](int32_t id) {
    if (!std::ranges::count(options, id, &FilterOption::Id)) options.push_back({kind, id});
  };
  auto offerVisible = [&](const auto& aggregates) {
    for (auto& [id, aggregate] : aggregates)
      if (aggregate.Visible) offer(aggregate.ID);
  };

  auto cards = system::Get<AshvarKradel::Contents::ICardService>();
  switch (kind) {
    case FilterKind::Guild:
      offerVisible(cards->CardGuilds());
      break;
    case FilterKind::Class:
      offerVisible(cards->CardClasses());
      break;
    case FilterKind::Race:
      offerVisible(cards->CardRaces());
      break;
    case FilterKind::Seal:
      for (auto& seal : buffRetriever::SealInfosRetriever::Instance()->GetAllSealsInfos())
        offer(int32_t(seal.SealState));
      break;
    default:
      // Offers just the values that occur: levels 1, 3, 1 give 1 and 3.
      for (const CardRow& row : cardRetriever::CardInfosRetriever::Instance()->CardInfos())
        offer(ValueOf(*row, kind));
  }
  return options;
}

}  // namespace zolvek::ui::collection::card
