#include "collection/page/collection_order.hpp"

#include <gtest/gtest.h>

using namespace zolvek::ui::cardRetriever;
using namespace zolvek::ui::collection::card;

TEST(CollectionSort, PutsNewCardsFirstThenDiceThenLevels) {
  CardRows rows;
  for (CardInfos row : {CardInfos{.CardId = "a", .IsCardNew = true},
                        {.CardId = "b", .IsEx = true, .IsCardNew = true, .NumberOfExtraDice = 1},
                        {.CardId = "c", .Level = 3, .IsEx = true},
                        {.CardId = "d", .Level = 3, .IsEx = true},
                        {.CardId = "e", .Level = 1, .NumberOfExtraDice = 1},
                        {.CardId = "f", .Level = 2},
                        {.CardId = "g", .Level = 1},
                        {.CardId = "h", .Level = 2},
                        {.CardId = "i", .Level = 1, .IsEx = true},
                        {.CardId = "j", .Level = 1, .IsEx = true},
                        {.CardId = "x", .Level = 3}}) {
    row.IsCardOwned = row.CardId != "x";
    rows.push_back(std::make_shared<CardInfos>(row));
  }
  std::string order;
  for (const CardRow& row : SortCollection(rows)) order += row->CardId;
  EXPECT_EQ(order, "baecdhfjigx");
}

TEST(CollectionFilters, EachKindKeepsTheCardsThatHaveItsValue) {
  using enum FilterKind;
  CardInfos card{.CardName = "Aldra [SV]",
                 .Level = 3,
                 .SealState = AshvarKradel::SealState::SHIELD,
                 .Agregats = {{AgregatType::RACE, 24}, {AgregatType::CLASS, 12}, {AgregatType::GUILD, 1}}};
  const FilterOption own[] = {{Guild, 1}, {Class, 12}, {Race, 24}, {Level, 3}, {Seal, 5}, {CardType, 2}};
  for (FilterOption kind : own)
    for (FilterOption value : own)
      EXPECT_EQ((FilterOption{kind.Kind, value.Id}.Keeps(card)), kind == value)
          << "kind " << int(kind.Kind) << ", value " << value.Id;
}
