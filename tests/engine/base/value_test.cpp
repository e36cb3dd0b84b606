/*
 * Covers the engine's basic values: tables and lists, JSON, numbers as text, and dates. Much of it
 * is about edges, where a number must change its type, be clamped or be refused, and where a copy
 * shares its contents.
 */
#include <gtest/gtest.h>

#include "engine/base/number_text.hpp"
#include "engine/format/json.hpp"

using namespace engine;

namespace {

TEST(Values, TablesKeepTheirOrderAtEverySize) {
  ValueTable table;
  for (int i = 0; i < 100; ++i) table.Set("key" + std::to_string(i), i);
  table.Set("key50", "changed");
  EXPECT_TRUE(table.Remove("key0"));
  EXPECT_FALSE(table.Remove("key0"));
  EXPECT_EQ(table.Size(), 99u);
  // Removing the first entry leaves the others in the order they were added; changing key50 didn't
  // move it.
  EXPECT_EQ(table.begin()->first, Value("key1"));
  for (int i = 1; i < 100; ++i)
    EXPECT_EQ(table["key" + std::to_string(i)], i == 50 ? Value("changed") : Value(i));
  table.Set(7, "by number");
  // The number 7 and the text "7" are different keys.
  EXPECT_EQ(table.Find("7"), nullptr);
  EXPECT_EQ(*table.Find(Value(7)), Value("by number"));
}

TEST(Values, CopiesShareListsAndTables) {
  Value list = Value::List({1, 2.5, "three"});
  Value copy = list;
  copy.AsList().push_back(nullptr);
  EXPECT_EQ(list.Size(), 4u);
  EXPECT_TRUE(list.IsSame(copy));
  // Equality looks at the type too, so a whole number never equals a double.
  EXPECT_FALSE(Value(5) == Value(5.0));
  EXPECT_TRUE(Value::Table({{"a", 1}}) == Value::Table({{"a", 1}}));
  EXPECT_THROW(list.AsTable(), std::runtime_error);
  // Reading by key or index is lenient where AsTable throws: a wrong kind or an index past the end
  // gives none.
  EXPECT_TRUE(list["no table"].IsNone() && list[9].IsNone());
}

TEST(Json, NumbersAreReadAsAsked) {
  const char* text = R"({"a":[1,2.5,-3000000000,null,true,"é"],"b":{}})";
  Value doubles = *ParseJson(text), exact = *ParseJson(text, JsonNumbers::Exact);
  EXPECT_EQ(doubles["a"], Value::List({1.0, 2.5, -3e9, nullptr, true, "é"}));
  // -3000000000 doesn't fit 32 bits, so it is read as int64_t.
  EXPECT_EQ(exact["a"], Value::List({1, 2.5, int64_t(-3000000000), nullptr, true, "é"}));
  EXPECT_EQ(WriteJson(doubles), text);
}

TEST(Json, NumbersOfEverySizeAreRead) {
  // 9223372036854775808 is one more than int64_t holds, so even the exact reading makes it a
  // double.
  const char* text = "[0e110, -0.0, 123456789012345678, 9223372036854775808, 1e300, 0.1]";
  EXPECT_EQ(ParseJson(text, JsonNumbers::Exact),
            Value::List({0.0, 0.0, int64_t(123456789012345678), 9223372036854775808.0, 1e300, 0.1}));
}

// A lone half of a surrogate pair becomes U+FFFD, a full pair one letter. An escaped backslash
// before ud83d is plain text, and U+D7FF lies just below the surrogates. Tiny numbers become 0,
// but one too large spoils the text.
TEST(Json, HalfALetterOrATinyNumberSpoilsNothing) {
  EXPECT_EQ(ParseJson(R"(["Ana\ud83d", "\uDE00\ud83d\ud83d\ude00", "\\ud83d\ud7ff", 1e-999, -0.5E-400])"),
            Value::List({"Ana\uFFFD", "\uFFFD\uFFFD\U0001F600", "\\ud83d\uD7FF", 0.0, 0.0}));
  EXPECT_FALSE(ParseJson("[1e999]"));
}

TEST(Json, GarbageIsNoValue) {
  for (std::string text : {"", "{", "<html>", "[1,]", "{\"a\":1}x", "nul"})
    EXPECT_FALSE(ParseJson(text)) << text;
  // Nesting is limited, so deep brackets are refused rather than followed.
  EXPECT_FALSE(ParseJson(std::string(100000, '[') + std::string(100000, ']')));
  Value endless = Value::List();
  endless.AsList().push_back(endless);
  EXPECT_THROW(WriteJson(endless), std::runtime_error);
  // The list holds itself; emptying it opens the ring.
  endless.AsList().clear();
}

TEST(Numbers, ReadAndWriteTheSameEverywhere) {
  EXPECT_EQ(ParseDouble(" 2.5 "), 2.5);
  EXPECT_EQ(ParseInt("+12"), 12);
  for (auto text : {"", "2,5", "12a", "+-1", "3000000000"}) EXPECT_FALSE(ParseInt(text)) << text;
  EXPECT_EQ(NumberText(0.1), "0.1");
  EXPECT_EQ(NumberText(-0.0), "0");
  EXPECT_EQ(NumberText(0.1f), "0.1");
  EXPECT_EQ(TextForm(3.0), "3");
  // TextForm rounds the sum, which as a double is slightly more than 0.3.
  EXPECT_EQ(TextForm(0.1 + 0.2), "0.3");
  EXPECT_EQ(TextForm(0.1f), "0.1");
  EXPECT_EQ(TextForm(1e15), "1E+15");
  EXPECT_EQ(ParseBool(" TRUE "), true);
  EXPECT_FALSE(ParseBool("1"));
  EXPECT_THROW(RequireInt("2.5"), std::runtime_error);
}

TEST(Dates, CountFromYearOne) {
  DateTime date = DateTime::FromUnixSeconds(1700000000);
  EXPECT_EQ(date.Format("%Y-%m-%d %H:%M:%S"), "2023-11-14 22:13:20");
  EXPECT_EQ(date.UnixSeconds(), 1700000000);
  EXPECT_EQ(DateTime::FromCalendar(date.Calendar()), date);
  EXPECT_EQ(DateTime::FromUnixSeconds(-1).UnixSeconds(), -1);
  EXPECT_EQ(DateTime::FromUnixSeconds(1e300), DateTime::Max());
  // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second; in a negative span the parts are
  // negative too.
  TimeSpan span = DateTime::FromUnixSeconds(0) - DateTime::FromUnixSeconds(90061);
  EXPECT_EQ(span.Days(), -1);
  EXPECT_EQ(span.Seconds(), -1);
  EXPECT_EQ(DateTime::Min().AddSeconds(-5), DateTime::Min());
}

}  // namespace
