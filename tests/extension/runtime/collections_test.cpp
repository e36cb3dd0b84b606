/*
 * Tries list, array, queue and number helpers on small literal data, with empty input and
 * out-of-range indexes among the cases. Many of the helpers change the container they are given,
 * so the list tests chain on one variable and each line depends on the state left by the one
 * before. An engine is needed only where scene objects are destroyed, because that takes effect at
 * a step.
 */
#include <gtest/gtest.h>

#include "engine/base/value.hpp"
#include "engine/object/engine.hpp"
#include "extension/runtime/ext_int.hpp"
#include "extension/runtime/lists/ext_array.hpp"
#include "extension/runtime/lists/ext_linq.hpp"
#include "extension/runtime/lists/ext_queue.hpp"
#include "extension/runtime/lists/list_utils.hpp"
#include "extension/runtime/lists/small_list.hpp"

using namespace zolvek::extension::runtime;

namespace {

using Texts = std::vector<std::string>;

TEST(ExtList, FindsRemovesAndMoves) {
  Texts list{"x", "y", "x"};
  EXPECT_EQ(ExtList::ContainIndex(list, "y"), 1);
  EXPECT_FALSE(ExtList::AddIfNotContain(list, "y"));
  EXPECT_EQ(ExtList::RemoveRedundancy(list), (Texts{"x", "y"}));
  // The value to remove is the list's own first element, a case where shifting the elements could
  // change it during the search.
  EXPECT_TRUE(ExtList::Remove(list, list[0], true));
  EXPECT_EQ(list, Texts{"y"});
  EXPECT_FALSE(ExtList::RemoveItem(list, "x"));
  EXPECT_EQ(ExtList::RemoveItem(list, "y"), 0);

  list = {"a", "b", "c"};
  // The item is taken out first and put in at the target index afterwards, so a b c becomes b c a.
  // The next move starts from that result, and a target of 3 leaves the list alone.
  EXPECT_EQ(ExtList::Move(list, 0, 2), (Texts{"b", "c", "a"}));
  EXPECT_EQ(ExtList::Move(list, 2, 1), (Texts{"b", "a", "c"}));
  EXPECT_EQ(ExtList::Move(list, 0, 3), (Texts{"b", "a", "c"}));
  // Only the first match is replaced: b a c becomes b b c, and the second call then turns just the
  // leading b into d.
  ExtList::ChangeItemByAnother(list, "a", "b");
  ExtList::ChangeItemByAnother(list, "b", "d");
  EXPECT_EQ(list, (Texts{"d", "b", "c"}));

  std::vector<engine::Object*> objects;
  // A null pointer is refused although the list does not contain it.
  EXPECT_FALSE(ExtList::AddIfNotContain(objects, nullptr));
}

TEST(ExtArray, DestroysTheObjectsOfItsComponents) {
  engine::Engine engine;
  struct Card : engine::Component {};
  engine::Ref<engine::SceneObject> first = engine::NewSceneObject("first"),
                                   second = engine::NewSceneObject("second");
  std::vector<engine::Ref<Card>> slots{first->Add<Card>(), nullptr, second->Add<Card>()};
  // The slots are emptied at once and the null one is skipped, but the objects themselves live on
  // until the next step, even one of zero length.
  ExtArray::DestroyInside(slots);
  EXPECT_EQ(slots, std::vector<engine::Ref<Card>>(3));
  EXPECT_TRUE(first && second);
  engine.Step(0);
  EXPECT_FALSE(first || second);
}

TEST(ExtArray, IndexesAndSums) {
  std::vector<int> four(4);
  EXPECT_EQ(ExtArray::GetIndexFromPercent(four, 0.2f), 0);
  EXPECT_EQ(ExtArray::GetIndexFromPercent(four, 0.5f), 2);
  // At 100 percent the index is one past the last element, so a caller must check it before use.
  EXPECT_EQ(ExtArray::GetIndexFromPercent(four, 1), 4);
  EXPECT_TRUE(ExtArray::IsValidIndex(four, 3));
  EXPECT_FALSE(ExtArray::IsValidIndex(four, 4) || ExtArray::IsValidIndex(four, -1));
  EXPECT_EQ(ExtQueue::GetSum({1, 2, 3}), 6);
  EXPECT_EQ(ExtQueue::GetSum({1, 2, 3}, 2), 3);
  // The second argument limits how many elements are added, 1 + 2 for a limit of 2. A limit of 0
  // still gives the first element.
  EXPECT_EQ(ExtQueue::GetSum({1, 2, 3}, 0), 1);
  EXPECT_EQ(ExtQueue::GetSum({}, 5), 0);
  EXPECT_EQ(ExtInt::Mod(-1, 5), 4);
  EXPECT_EQ(ExtInt::Mod(7, 5), 2);
  EXPECT_EQ(ExtInt::Mod(7, 0), 0);
  // Adding the modulus to the remainder would give 3.5 billion, beyond the range of int, so this
  // pair catches that way of handling negative numbers.
  EXPECT_EQ(ExtInt::Mod(1'500'000'000, 2'000'000'000), 1'500'000'000);
  EXPECT_THROW(ExtList::PickRandom(std::vector<int>()), std::out_of_range);
}

TEST(ExtLinq, FirstOfTheSmallest) {
  std::vector<std::pair<int, std::string>> items{{3, "a"}, {1, "b"}, {1, "c"}};
  auto key = [](auto& item) { return item.first; };
  EXPECT_EQ(ExtLinq::MinBy(items, key).second, "b");
  // The reversed comparison turns the search into one for the largest. An empty list gives a
  // default element.
  EXPECT_EQ(ExtLinq::MinBy(items, key, std::greater<>()).second, "a");
  items.clear();
  EXPECT_EQ(ExtLinq::MinBy(items, key).second, "");
}

TEST(ListUtils, ShuffleKeepsTheElementsAndReachesEveryOrder) {
  std::map<std::vector<int>, int> orders;
  // Six orders share 600 shuffles, about 100 each with a deviation near 9, so the lower bound of
  // 50 is far from what chance would reach.
  for (int i = 0; i < 600; ++i) {
    std::vector<int> list{1, 2, 3};
    ListUtils::Shuffle(list);
    ++orders[list];
  }
  EXPECT_EQ(orders.size(), 6u);
  for (auto& [order, count] : orders) {
    EXPECT_GT(count, 50);
    EXPECT_TRUE(ListUtils::ContainsAll(order, {1, 2, 3}));
  }
  EXPECT_FALSE(ListUtils::ContainsAll(std::vector{1, 2}, {3}));
}

TEST(SmallList, GrowsAndKeepsItsRoom) {
  SmallList<int> list;
  EXPECT_EQ(list.RemoveEnd(), 0);
  EXPECT_FALSE(list.Contains(0));
  // The 65th element no longer fits into 64 places, and the storage doubles to 128.
  for (int i = 1; i <= 65; ++i) list.Add(i);
  EXPECT_EQ(list.data.size(), 128u);
  EXPECT_EQ(list.GetIndex(65), 64);
  EXPECT_EQ(list.RemoveEnd(), 65);
  // Removing the last element resets its place to zero, whereas Clear only forgets the count: the
  // 1 is still stored, but is no longer found.
  EXPECT_EQ(list[64], 0);
  list.Clear();
  EXPECT_FALSE(list.Contains(1));
  EXPECT_EQ(list[0], 1);
}

}  // namespace
