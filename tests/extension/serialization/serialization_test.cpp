/*
 * Checks two steps in handling JSON data: turning loose values into what JSON can hold, and
 * reading typed values out of a parsed table. The serializer returns converted values rather than
 * text, and its result must pass through Deserialize unchanged. The readers convert between
 * numbers and texts where nothing is lost, and throw where it would be.
 */
#include <gtest/gtest.h>

#include "engine/format/json.hpp"
#include "extension/serialization/hashtable_extensions.hpp"
#include "extension/serialization/zk_json_serializer.hpp"

using namespace HashtableExtensions;
using engine::Value;
using ZolvekGamesLibrary::Serialization::Json::ZKJsonSerializer;

namespace {

TEST(JsonSerializer, NumbersBecomeDoublesAndKeysTexts) {
  // The large integer is 2^53 + 1, which a double can't hold, so it becomes ...992. The float 0.1f
  // shows its own rounding once widened. Number keys become texts, while the text "12" isn't
  // turned into a number.
  Value raw = Value::List({1, "a", nullptr, true, 0.1f, int64_t(9007199254740993),
                           Value::Table({{7, "x"}, {"none", nullptr}}), "12"});
  Value json = Value::List({1.0, "a", nullptr, true, 0.10000000149011612, 9007199254740992.0,
                            Value::Table({{"7", "x"}, {"none", nullptr}}), "12"});
  EXPECT_EQ(ZKJsonSerializer::Serialize(raw), json);
  EXPECT_EQ(ZKJsonSerializer::Deserialize(json), json);
  EXPECT_TRUE(ZKJsonSerializer::DeserializeHashtable(nullptr).IsNone());
  // Element 6 is a table, so asking for an array throws instead of giving an empty one.
  EXPECT_THROW(ZKJsonSerializer::DeserializeArray(json[6]), std::runtime_error);
}

TEST(JsonSerializer, WhatJsonCantHoldFailsAsAWhole) {
  try {
    // The date sits one level down, behind a valid number, yet no partial result is returned.
    ZKJsonSerializer::Serialize(Value::List({1, Value::List({engine::DateTime::Min()})}));
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_STREQ(error.what(), "unexpected type : date");
  }
}

TEST(HashtableReaders, ReadNumbersFromNumbersAndTexts) {
  Value reply = *engine::ParseJson(
      R"({"three":3,"text":" 3 ","half":2.5,"yes":true,"TRUE":"TRUE","one":1,"null":null,"big":3e9,"word":"x"})");
  const engine::ValueTable& table = reply.AsTable();

  EXPECT_EQ(getInt(table, "three"), 3);
  EXPECT_EQ(getInt(table, "text"), 3);
  EXPECT_EQ(GetLong(table, "big"), 3000000000);
  EXPECT_EQ(getFloat(table, "half"), 2.5f);
  EXPECT_EQ(GetDouble(table, "half"), 2.5);
  EXPECT_TRUE(getBool(table, "yes") && getBool(table, "TRUE"));
  EXPECT_EQ(getString(table, "three"), "3");
  EXPECT_EQ(getString(table, "yes"), "True");

  // A null entry and an absent key are treated alike: no text, false, and 0.
  for (auto key : {"null", "absent"}) {
    EXPECT_FALSE(isSet(table, key) || getString(table, key) || getBool(table, key)) << key;
    EXPECT_EQ(getInt(table, key), 0) << key;
  }
  // A fraction, a number beyond the int range and a word each throw; none of them is rounded, cut
  // or read as 0.
  for (auto key : {"half", "big", "word"}) EXPECT_THROW(getInt(table, key), std::runtime_error) << key;
  EXPECT_THROW(getBool(table, "one"), std::runtime_error);
}

}  // namespace
