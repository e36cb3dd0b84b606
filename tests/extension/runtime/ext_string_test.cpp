/*
 * Checks the text helpers: reading numbers, cutting, changing case, trimming, cleaning markup,
 * splitting and padding. Each case is a direct call with a literal input and no state is shared,
 * so the expectations can be read in any order. Accented letters appear throughout because
 * positions and widths count characters, while the UTF-8 text stores such a letter in two bytes.
 */
#include "extension/runtime/ext_string.hpp"

#include <gtest/gtest.h>

using namespace zolvek::extension::runtime::ExtString;
using zolvek::extension::runtime::ExtStringBuilder::Build;

namespace {

TEST(ExtString, FindsNumbers) {
  // The fallback 5 is returned for empty text, a trailing letter, a number too large for an int,
  // and a fraction.
  for (auto text : {"", "12a", "99999999999", "2.5"}) EXPECT_EQ(ToInt(text, 5), 5) << text;
  EXPECT_EQ(ToInt(" -7 ", 5), -7);
  EXPECT_EQ(ExtractIntFromEndOfString("Level12"), 12);
  EXPECT_EQ(ExtractIntFromEndOfString("12Level"), 0);
  EXPECT_EQ(ExtractIntFromEndOfString("007"), 7);
  EXPECT_EQ(ExtractIntFromEndOfString("x²3"), 0);

  // A number is raised only where it ends the name: "Team 10 A" gets a new " 1", and in "1 on 1"
  // just the last digit changes.
  const char* names[][2] = {
      {"Deck", "Deck 1"}, {"Deck 3", "Deck 4"}, {"Team 10 A", "Team 10 A 1"}, {"1 on 1", "1 on 2"}};
  for (auto [name, next] : names) EXPECT_EQ(IncrementName(name).name, next);
  EXPECT_EQ(IncrementName("Deck 3").index, 4);
}

TEST(ExtString, CountsAccentsAsOneCharacter) {
  // The dots are added only when something was cut, so "hello" with room for 10 stays as it is.
  EXPECT_EQ(Take("été", 2, true), "ét...");
  EXPECT_EQ(Take("hello", 10, true), "hello");
  EXPECT_EQ(Skip("élan", 2), "an");
  EXPECT_EQ(Skip("hello", 9), "");
  EXPECT_EQ(Truncate("hello", 5, "…"), "hello");
  EXPECT_EQ(Truncate("hello", 2, "…"), "he…");
  EXPECT_EQ(SubstringFromXToY("abcdef", 2, 4), "cd");
  EXPECT_EQ(SubstringFromXToY("abcdef", 2, 10), "cdef");
  // A start at the very end of the text gives an empty result even though the end index lies
  // before it. With a start inside the text, the same reversed order throws, as checked below.
  EXPECT_EQ(SubstringFromXToY("abc", 3, 1), "");
  EXPECT_EQ(ChangeIndex("Noël", 2, u'e'), "Noel");
  EXPECT_EQ(Pop("abc", 1).character, u'b');
  EXPECT_EQ(Pop("abc", 1).remaining, "ac");
  EXPECT_EQ(Reverse("été!"), "!été");
  EXPECT_TRUE(IsPalindrome("été"));
  EXPECT_FALSE(IsPalindrome("Été"));
  EXPECT_EQ(GetInsideParentese("a (b [c]) d)", '(', ')'), "b [c]");
  EXPECT_EQ(GetInsideParentese("a [b", '[', ']'), "");

  // Negative counts throw, whereas counts beyond the end are tolerated above. Pop needs an index
  // below the length, so 3 is already too far.
  EXPECT_THROW(Take("abc", -1), std::out_of_range);
  EXPECT_THROW(Skip("abc", -1), std::out_of_range);
  EXPECT_THROW(Pop("abc", 3), std::out_of_range);
  EXPECT_THROW(SubstringFromXToY("abc", 2, 1), std::out_of_range);
}

TEST(ExtString, KnowsLettersOfAllLanguages) {
  EXPECT_EQ(InvertCase("Ab1É"), "aB1é");
  EXPECT_EQ(ToUpper("défier"), "DÉFIER");
  EXPECT_TRUE(ContainsIgnoreCase("L'ÉTÉ", "été"));
  EXPECT_FALSE(ContainsWithCulturTest("L'ÉTÉ", "été", Letters::AsWritten));
  EXPECT_EQ(Trim("\u00A0\t a b \n"), "a b");
  EXPECT_TRUE(IsNullOrEmptyAfterTrimmed(" \u2003"));
  // Case is ignored by default and one occurrence is removed, so the second "Été" stays.
  EXPECT_EQ(TrimStart("ÉtéÉté", "été"), "Été");
  EXPECT_EQ(TrimEnd("deck.PNG", ".png"), "deck");
  EXPECT_EQ(TrimEnd("deck.PNG", ".png", Letters::AsWritten), "deck.PNG");
  // The words are Où, est, il, le and 2_a: the hyphen separates, the underscore doesn't.
  EXPECT_EQ(GetWordCount("Où est-il, le 2_a ?"), 5);
}

TEST(ExtString, CleansMarkup) {
  EXPECT_EQ(ReplaceRNWithBr("a\r\nb\nc\rd"), "a<br />b<br />c\rd");
  EXPECT_EQ(StripHtml("<b class='x'>word</b> 1 < 2"), "word 1 < 2");
  EXPECT_EQ(RemoveSpaces(" a b\t"), "ab\t");
  EXPECT_TRUE(IsValidIPAddress("at 10.0.0.255 now"));
  EXPECT_FALSE(IsValidIPAddress("256.1.1.1"));
  EXPECT_TRUE(Match("deck 12", "[0-9]+$"));
}

TEST(ExtString, SplitsAndJoins) {
  using Texts = std::vector<std::string>;
  EXPECT_EQ(Split("a,,b,", ","), (Texts{"a", "", "b", ""}));
  EXPECT_EQ(Split("a,b;c", {',', ';'}), (Texts{"a", "b", "c"}));
  // The result has exactly the requested number of parts: surplus ones are dropped, absent ones
  // are nullopt, and a missing text gives three empty parts.
  EXPECT_EQ(SplitFixedLength("a,b,c,d", ',', 2), (Parts{"a", "b"}));
  EXPECT_EQ(SplitFixedLength("a,b", ",", 3), (Parts{"a", "b", std::nullopt}));
  EXPECT_EQ(SplitFixedLength(std::nullopt, ",", 3), Parts(3));
  EXPECT_EQ(Concat({"a", "b", "c"}, ","), "a,b,c");
  EXPECT_EQ(Concat({"a", "b", "c"}, ",", 0, 2), "a,b,");
  EXPECT_EQ(Build({"12", "", " %"}), "12 %");
}

TEST(ExtString, FillsToAWidth) {
  // Three places are to be filled; the odd one goes to the right, giving one x before the text and
  // two after.
  EXPECT_EQ(PadWithChar("ab", 5, Alignment::Center, u'x'), "xabxx");
  EXPECT_EQ(PadWithChar("ab", 5, 'r', u'x'), "xxxab");
  EXPECT_EQ(PadWithChar("é", 3), "é  ");
  EXPECT_EQ(PadWithChar("ab", 1), "ab");
  // A zero fill character or an unknown alignment letter gives no value instead of unpadded text.
  EXPECT_FALSE(PadWithChar("ab", 5, Alignment::Left, u'\0'));
  EXPECT_FALSE(PadWithChar("ab", 5, 'q'));
  EXPECT_EQ(EnsureLength("abcdef", 3), "abc");
  EXPECT_EQ(EnsureLength("ab", 3, true, Alignment::Right), " ab");
  EXPECT_EQ(EnsureLength("ab", 3, u'.'), "ab.");
}

}  // namespace
