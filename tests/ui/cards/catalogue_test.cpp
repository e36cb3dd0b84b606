/*
 * Checks the card catalogue and the row types without any view: how CardInfosRetriever merges,
 * groups and looks up rows, and how rows and buffs derive their type. Row builds a minimal row,
 * and Ids joins the card ids of a result so that one string compares both content and order. The
 * last three tests work on plain values and need no engine.
 */
#include <gtest/gtest.h>

#include "data/items/item.hpp"
#include "ui/cards/buffs/buff_visual_data.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

using namespace zolvek::ui::cardRetriever;
using AshvarKradel::item::Item;

namespace {

CardRow Row(std::string id, std::string playerCardId, int32_t level = 1, int32_t group = 1) {
  auto row = std::make_shared<CardInfos>();
  row->CardId = std::move(id);
  row->PlayerCardId = std::move(playerCardId);
  // A card counts as owned when it has a player card id, so an empty string makes a row for a card
  // that the player lacks.
  row->IsCardOwned = !row->PlayerCardId.empty();
  row->Level = level;
  row->GroupId = group;
  return row;
}

struct Catalogue : testing::Test {
  // Must stay above cards, whose initializer creates its scene object in this engine.
  engine::Engine engine;
  CardInfosRetriever& cards = *engine::NewSceneObject("cards")->Add<CardInfosRetriever>();

  static std::string Ids(const CardRows& rows) {
    std::string ids;
    for (auto& row : rows) ids += row->CardId;
    return ids;
  }
};

TEST_F(Catalogue, MergedRowsReplaceTheirCopiesAndFollowInReverseWithoutAnEvent) {
  int changes = 0;
  cards.OnRetrieverChange.Add(&cards, [&] { ++changes; });
  cards.SetCardInfos({Row("a", "501"), Row("b", "502"), Row("a", "601")});
  // Rows are matched by player card id: B takes the place of b through 502. The new rows c and d
  // go to the end in reverse, which gives "aBadc".
  cards.AddCardInfos({Row("c", "602"), Row("B", "502"), Row("d", "603")});

  EXPECT_EQ(Ids(cards.CardInfos()), "aBadc");
  // The one change comes from SetCardInfos; AddCardInfos raises no event, so its callers must not
  // wait for one.
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(cards.GetCardInfosByPlayerCardId("502")->CardId, "B");
  EXPECT_FALSE(cards.IsIdExisting("b"));
  // Two rows have the card id a, and the first one wins.
  EXPECT_EQ(cards.GetPlayerCardIdByCardId("a"), "501");
}

TEST_F(Catalogue, KnowsTheLevelsOfACard) {
  cards.SetCardInfos({Row("3", "", 3), Row("1", "7", 1), Row("x", "9", 3, 2), Row("2", "8", 2)});
  // The rows were given as 3, 1, 2 and come back ordered by level. Row x belongs to another group
  // and is left out.
  EXPECT_EQ(Ids(cards.GetCardInfosByGroup(1)), "123");
  EXPECT_EQ(cards.GetCardLeagueInfoStruct("1").CardId, "2");
  EXPECT_TRUE(cards.DoesPlayerOwnsCardOrLeveledUpCard("2"));
  // Owning levels 1 and 2 does not count for level 3; ownership reaches from a higher level down
  // to the lower ones.
  EXPECT_FALSE(cards.DoesPlayerOwnsCardOrLeveledUpCard("3"));
  // A lookup by card id leaves the player card id empty even though the row has 7; a lookup by
  // player card id keeps it.
  EXPECT_EQ(cards.GetTinyCardInfoStruct("1").PlayerCardId, "");
  EXPECT_EQ(cards.GetTinyPlayerCardInfoStruct("7").PlayerCardId, "7");

  cards.SetCardInfos({Row("2", "", 2), Row("3", "8", 3)});  // a group that lacks its first level
  // Level 2 is not owned but level 3 is. As the group starts at level 2, a level can't be used as
  // an index into it.
  EXPECT_TRUE(cards.DoesPlayerOwnsCardOrLeveledUpCard("2"));
}

TEST_F(Catalogue, AnIdWithoutARowGivesNothing) {
  cards.SetCardInfos({Row("1", "")});
  // The row has an empty player card id, and yet an empty id must not find it.
  EXPECT_FALSE(cards.GetCardInfosByPlayerCardId(""));
  EXPECT_FALSE(cards.GetCardInfoClone("2"));
  EXPECT_FALSE(cards.DoesPlayerOwnsCardOrLeveledUpCard("2"));
  EXPECT_EQ(cards.GetCardLeagueInfoStruct("2").CardId, "");
  EXPECT_EQ(cards.GetCardCollectionInfoStruct("2").CardId, "");
}

TEST(CardRows, TellTheirTypeFromFlagAndName) {
  using enum CardTypes;
  // The flag comes before the name, and [SV] before EV. EV counts as a word of its own, so KIEV
  // stays NORMAL.
  for (auto [name, isEx, type] : {std::tuple{"Aldra [SV]", true, EX},
                                  {"Aldra EV [SV]", false, SV},
                                  {"Aldra EV", false, EV},
                                  {"KIEV", false, NORMAL}})
    EXPECT_EQ((CardInfos{.CardName = name, .IsEx = isEx}.ReturnType()), type) << name;
}

TEST(CardRows, HoldOneItemInEachSlot) {
  CardInfos row;
  // The clones share one id, so the slots below can be told apart just by the identity of the
  // items.
  auto dagger = Item::EMPTY.Clone(), axe = dagger->Clone(), cloak = dagger->Clone();  // of one id
  row.EquipItem(dagger, {1});
  row.EquipItem(cloak, {2});
  row.EquipItem(axe, {1});
  EXPECT_EQ(row.GetItemSlot(axe), 1);
  EXPECT_EQ(row.GetItemSlot(dagger), -1);

  // The dagger was already pushed out by the axe. Taking it off again must not remove the axe or
  // the cloak, which have the same id.
  row.UnequipItem(dagger);
  EXPECT_EQ(row.Items.size(), 2u);
  row.UnequipItem(axe);
  EXPECT_FALSE(axe->IsEquipped || row.HasItemInSlot({1}));
  EXPECT_TRUE(cloak->IsEquipped && row.HasItemInSlot({2}));
}

TEST(Alterations, AreBonusMalusOrShield) {
  using enum zolvek::ui::datas::BuffSettings::BuffType;
  // The slug absorb makes a shield whatever its value. For the others zero counts as positive, and
  // lessIsBetter swaps bonus and malus.
  for (auto [slug, value, lessIsBetter, type] : {std::tuple{"absorb", -3, false, SHIELD},
                                                 {"rage", 0, false, BONUS},
                                                 {"rage", -1, false, MALUS},
                                                 {"poison", 0, true, MALUS},
                                                 {"poison", -1, true, BONUS}}) {
    zolvek::ui::card::BuffVisualData buff(AlterationInfo{5, value, 1, "", "", lessIsBetter, slug});
    EXPECT_EQ(buff.BuffType, type) << slug << value;
    EXPECT_EQ(buff.Amount, std::to_string(value));
  }
}

}  // namespace
