/*
 * Checks a dictionary that is stored as a list of keys and a list of values, both its plain use
 * and the way through that stored form.
 */
#include "extension/utils/serializable_dictionary.hpp"

#include <gtest/gtest.h>

namespace {

using Dictionary = inspectorDictionary::SerializableDictionaryBase<std::string, int>;

TEST(SerializableDictionary, AddsOnceAndReplaces) {
  Dictionary words;
  EXPECT_TRUE(words.Count() == 0 && !words.TryGetValue("a") && words.Keys().empty());
  EXPECT_THROW(words.At("a"), std::out_of_range);
  words.Add("a", 1);
  EXPECT_THROW(words.Add("a", 2), std::invalid_argument);
  EXPECT_EQ(words.At("a"), 1);
  words["a"] = 3;
  EXPECT_EQ(*words.TryGetValue("a"), 3);
  // Removing by pair needs both key and value to match; the value is 3 by now, so nothing goes.
  EXPECT_FALSE(words.Remove(Dictionary::Pair("a", 1))) << "it has another value";
  EXPECT_TRUE(words.Remove("a"));
  EXPECT_FALSE(words.Remove("a") || words.ContainsKey("a"));
}

TEST(SerializableDictionary, SurvivesItsStoredForm) {
  Dictionary words{{"old", 1}};
  // An empty stored form leaves the present content alone.
  words.Load({});
  EXPECT_TRUE(words.ContainsKey("old"));
  // The second "a" replaces the value but keeps the first one's place, giving 3, and "c", which
  // has no value left, gets 0.
  words.Load({{"a", "b", "a", "c"}, {1, 2, 3}});
  EXPECT_EQ(words.Keys(), (std::vector<std::string>{"a", "b", "c"}));
  EXPECT_EQ(words.Values(), (std::vector<int>{3, 2, 0}));
  Dictionary copy;
  copy.Load(words.Store());
  EXPECT_EQ(copy.Values(), words.Values());
}

}  // namespace
