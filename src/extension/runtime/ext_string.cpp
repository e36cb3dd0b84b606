/*
 * Searches, cuts, splits, joins, pads and converts texts held as UTF-8. Work that counts
 * characters goes through UTF-16 units and back, so indexes and lengths refer to those units,
 * while splitting and replacing work directly on the bytes. Positions pass through Checked, which
 * turns a bad one into an exception, and comparisons with a choice of letter case pass through
 * Comparable. The fixed-width functions cut with Truncate first and then fill up with PadWithChar.
 */
#include "extension/runtime/ext_string.hpp"

#include <algorithm>
#include <regex>
#include <stdexcept>

#include "engine/base/number_text.hpp"
#include "engine/base/unicode.hpp"

namespace zolvek::extension::runtime::ExtString {

using engine::ToUtf16;
using engine::ToUtf8;
using Units = std::u16string;

// An index equal to the end is allowed, because a substring may start there and be empty. Callers
// that need an actual character use at() as well, which rejects that index.
static size_t Checked(int index, size_t end) {
  if (index < 0 || size_t(index) > end)
    throw std::out_of_range("index " + std::to_string(index) + " of a text");
  return size_t(index);
}

// Serves for comparing only; callers cut their results from the original text, so its letters keep
// their case.
static Units Comparable(std::string_view text, Letters letters) {
  return ToUtf16(letters == Letters::AnyCase ? engine::ToUpper(text) : std::string(text));
}

// ---- numbers in texts

int ToInt(std::string_view value, int defaultValue) {
  return engine::ParseInt(value).value_or(defaultValue);
}

bool IsInt(std::string_view value) {
  return engine::ParseInt(value).has_value();
}

// Returns the text's size when it does not end in a number, so the substring from there is empty.
// For "Deck 12" it is 5.
static size_t StartOfLastNumber(const Units& text) {
  size_t start = text.size();
  while (start > 0 && engine::IsNumber(text[start - 1])) --start;
  return start;
}

int ExtractIntFromEndOfString(std::string_view input) {
  Units text = ToUtf16(input);
  return ToInt(ToUtf8(text.substr(StartOfLastNumber(text))));
}

// "Deck 12" is cut to "Deck " and then "Deck", and becomes "Deck 13" with index 13. Without a
// number at the end the count starts at 1.
NumberedName IncrementName(std::string_view nameToIncrement) {
  Units name = ToUtf16(nameToIncrement);
  size_t start = StartOfLastNumber(name);
  auto number = engine::ParseInt(ToUtf8(name.substr(start)));
  // Digits that could not be parsed stay part of the name, and the new number is put after them.
  if (number) name.resize(start);
  while (name.ends_with(u' ')) name.pop_back();
  int index = number.value_or(0) + 1;
  return {ToUtf8(name) + " " + std::to_string(index), index};
}

// ---- parts

bool ContainsIgnoreCase(std::string_view sources, std::string_view toCheck) {
  return ContainsWithCulturTest(sources, toCheck, Letters::AnyCase);
}

// An empty toCheck is found in every text.
bool ContainsWithCulturTest(std::string_view source, std::string_view toCheck, Letters comp) {
  return Comparable(source, comp).find(Comparable(toCheck, comp)) != Units::npos;
}

// The ending comes on top of maxLength: "Hello" cut to 3 with "..." has 6 characters. It is added
// only if something was cut. A negative maxLength throws, except for an empty text, which returns
// before the check.
std::string Truncate(std::string_view value, int maxLength, std::string_view addAtEnd) {
  Units text = ToUtf16(value);
  if (text.empty() || int(text.size()) <= maxLength) return std::string(value);
  return ToUtf8(text.substr(0, Checked(maxLength, text.size()))) + std::string(addAtEnd);
}

std::string Take(std::string_view value, int count, bool ellipsis) {
  return Truncate(value, count, ellipsis ? "..." : "");
}

std::string Skip(std::string_view value, int count) {
  Units text = ToUtf16(value);
  // A count beyond the end is lowered to the size and leaves an empty text; a negative one throws.
  return ToUtf8(text.substr(Checked(std::min(count, int(text.size())), text.size())));
}

// Positions 2 to 4 of "abcdef" give "cd". A start at or behind the end gives an empty text and an
// end too far is lowered, but an end before the start makes the length negative and throws.
std::string SubstringFromXToY(std::string_view s, int start, int end) {
  Units text = ToUtf16(s);
  int length = int(text.size());
  if (start >= length) return {};
  size_t from = Checked(start, text.size());
  return ToUtf8(text.substr(from, Checked(std::min(end, length) - start, text.size())));
}

std::string ChangeIndex(std::string_view sentence, int index, char16_t replaceBy) {
  Units text = ToUtf16(sentence);
  text.at(Checked(index, text.size())) = replaceBy;
  return ToUtf8(text);
}

Popped Pop(std::string_view s, int index) {
  Units text = ToUtf16(s);
  // Has to be read before the erase below, which moves the following characters down.
  char16_t character = text.at(Checked(index, text.size()));
  return {character, ToUtf8(text.erase(size_t(index), 1))};
}

std::string GetInsideParentese(std::string_view inputToExtract, char16_t caracBefore, char16_t caracAfter) {
  Units text = ToUtf16(inputToExtract);
  size_t before = text.find(caracBefore);
  if (before == Units::npos) return {};
  // Starting one further on lets both marks be the same character. The first closing mark ends the
  // search, so "f(a(b))" gives "a(b".
  size_t after = text.find(caracAfter, before + 1);
  return after == Units::npos ? "" : ToUtf8(text.substr(before + 1, after - before - 1));
}

// ---- the whole text

std::string Reverse(std::string_view input) {
  Units text = ToUtf16(input);
  std::reverse(text.begin(), text.end());
  return ToUtf8(text);
}

bool IsPalindrome(std::string_view s) {
  Units text = ToUtf16(s);
  // Compares unit by unit, so case and spaces count: "Anna" is no palindrome, but an empty text is
  // one.
  return std::equal(text.begin(), text.end(), text.rbegin());
}

std::string InvertCase(std::string_view s) {
  Units text = ToUtf16(s);
  for (char16_t& c : text)
    if (engine::IsLetter(c)) c = char16_t(engine::IsUpper(c) ? engine::ToLower(c) : engine::ToUpper(c));
  return ToUtf8(text);
}

std::string ToLower(std::string_view value) {
  return engine::ToLower(value);
}

std::string ToUpper(std::string_view value) {
  return engine::ToUpper(value);
}

std::string Trim(std::string_view value) {
  Units text = ToUtf16(value);
  auto isInk = [](char16_t c) { return !engine::IsBlank(c); };
  // base() points just behind the last character that is not blank. In an all-blank text that is
  // the beginning, so the second search has an empty range and the result is empty.
  auto end = std::find_if(text.rbegin(), text.rend(), isInk).base();
  return ToUtf8(Units(std::find_if(text.begin(), end, isInk), end));
}

bool IsNullOrEmptyAfterTrimmed(std::string_view s) {
  return Trim(s).empty();
}

// The prefix is removed a single time: "ab" taken from "ababc" leaves "abc".
std::string TrimStart(std::string_view s, std::string_view trim, Letters compare) {
  if (!Comparable(s, compare).starts_with(Comparable(trim, compare))) return std::string(s);
  return ToUtf8(ToUtf16(s).substr(ToUtf16(trim).size()));
}

std::string TrimEnd(std::string_view s, std::string_view trim, Letters compare) {
  if (!Comparable(s, compare).ends_with(Comparable(trim, compare))) return std::string(s);
  Units text = ToUtf16(s);
  return ToUtf8(text.substr(0, text.size() - ToUtf16(trim).size()));
}

std::string RemoveSpaces(std::string_view value) {
  std::string text(value);
  // Tabs and line breaks stay. Working on bytes is sound, as the byte of a space never occurs
  // inside a longer UTF-8 character.
  std::erase(text, ' ');
  return text;
}

std::string ReplaceAll(std::string_view value, std::string_view what, std::string_view by) {
  std::string text;
  size_t from = 0;
  // An empty text to look for would match without moving on, so it ends the loop at once. The
  // search continues behind each match in the original, so inserted text is not replaced again:
  // "a" by "aa" turns "aa" into "aaaa".
  for (size_t at; !what.empty() && (at = value.find(what, from)) != value.npos; from = at + what.size())
    text.append(value, from, at - from).append(by);
  return text.append(value, from);
}

std::string ReplaceRNWithBr(std::string_view value) {
  std::string text;
  for (char c : value) {
    if (c == '\n') {
      // A carriage return goes only when it stands directly before the line feed; a single one is
      // kept.
      if (text.ends_with('\r')) text.pop_back();
      text += "<br />";
    } else {
      text += c;
    }
  }
  return text;
}

std::string StripHtml(std::string_view html) {
  std::string text;
  for (;;) {
    // Without a '<' the second search starts at the end and finds nothing, so a single test ends
    // the loop for either missing mark. An unclosed '<' thus stays in the text: "<b>x</b> < y"
    // gives "x < y".
    size_t open = html.find('<'), close = html.find('>', std::min(open, html.size()));
    if (close == std::string_view::npos) return text.append(html);
    text.append(html.substr(0, open));
    html.remove_prefix(close + 1);
  }
}

// The pattern is compiled on every call, and a malformed one throws std::regex_error.
bool Match(const std::string& value, const std::string& pattern) {
  return std::regex_search(value, std::regex(pattern));
}

int GetWordCount(std::string_view s) {
  int words = 0;
  bool inWord = false;
  for (char16_t c : ToUtf16(s)) {
    bool isPart = c == '_' || engine::IsLetter(c) || engine::IsNumber(c);
    // Counts only the first character of a run, so "it's o_k" has three words: it, s and o_k.
    words += isPart && !inWord;
    inWord = isPart;
  }
  return words;
}

bool IsValidIPAddress(const std::string& s) {
  static const std::string field = "(25[0-5]|2[0-4][0-9]|[01]?[0-9][0-9]?)";
  static const std::regex address("\\b" + field + "\\." + field + "\\." + field + "\\." + field + "\\b");
  return std::regex_search(s, address);
}

// ---- lists of texts

std::vector<std::string> Split(std::string_view value, std::string_view delim) {
  std::vector<std::string> parts;
  // An empty delimiter would be found at 0 forever, so the whole text becomes the only part. There
  // is at least one part, even for an empty text.
  size_t end = delim.empty() ? std::string_view::npos : value.find(delim);
  while (end != std::string_view::npos) {
    parts.emplace_back(value.substr(0, end));
    value.remove_prefix(end + delim.size());
    end = value.find(delim);
  }
  parts.emplace_back(value);
  return parts;
}

// Each listed character separates on its own, and two in a row leave an empty part between them.
// They are compared byte by byte, so they should be ASCII.
std::vector<std::string> Split(std::string_view value, const std::vector<char>& delims) {
  std::vector<std::string> parts(1);
  for (char c : value) {
    if (std::find(delims.begin(), delims.end(), c) != delims.end())
      parts.emplace_back();
    else
      parts.back() += c;
  }
  return parts;
}

// The delimiter's type selects the Split overload. Afterwards the list is brought to exactly len
// entries: "a,b" with 3 gives a, b and nothing, with 1 only a. Without a value all entries are
// nothing, while an empty text still gives one empty part. A negative len is not allowed.
template <class Delimiter>
static Parts SplitTo(int len, const std::optional<std::string>& value, const Delimiter& delimiter) {
  Parts parts;
  if (value)
    for (std::string& part : Split(*value, delimiter)) parts.emplace_back(std::move(part));
  parts.resize(size_t(len));
  return parts;
}

Parts SplitFixedLength(const std::optional<std::string>& value, std::string_view delim, int len) {
  return SplitTo(len, value, delim);
}
Parts SplitFixedLength(const std::optional<std::string>& value, char delim, int len) {
  return SplitTo(len, value, std::string_view(&delim, 1));
}
Parts SplitFixedLength(const std::optional<std::string>& value, const std::vector<char>& delims, int len) {
  return SplitTo(len, value, delims);
}

std::string Concat(const std::vector<std::string>& stringArray, std::string_view separator) {
  return Concat(stringArray, separator, 0, int(stringArray.size()));
}

std::string Concat(const std::vector<std::string>& stringArray, std::string_view separator, int startIndex,
                   int count) {
  std::string text;
  int size = int(stringArray.size());
  // The range is clipped at the end of the list, and a negative start throws in at(). Because the
  // separator looks at the whole list, the first two of a, b, c joined by "," give "a,b,".
  for (int i = startIndex; i < std::min(startIndex + count, size); ++i) {
    text += stringArray.at(size_t(i));
    if (i < size - 1) text += separator;
  }
  return text;
}

// ---- fixed widths

std::string EnsureLength(std::string_view sval, int len, bool bPadWhiteSpace, Alignment eAlign) {
  std::string cut = Truncate(sval, len);
  // Dereferencing is fine because the default fill character is a space, and PadWithChar returns
  // nothing only for 0. Without padding, a shorter text stays shorter.
  return bPadWhiteSpace ? *PadWithChar(cut, len, eAlign) : cut;
}

std::optional<std::string> EnsureLength(std::string_view sval, int len, char16_t cPadChar, Alignment eAlign) {
  // Padding never shortens a text, so the cut has to come first.
  return PadWithChar(Truncate(sval, len), len, eAlign, cPadChar);
}

std::optional<std::string> PadWithChar(std::string_view sString, int iLength, Alignment eAlign,
                                       char16_t sChar) {
  if (sChar == 0) return {};
  int pad = std::max(0, iLength - int(ToUtf16(sString).size()));
  // When centred, an odd character goes to the right: "ab" in a width of 5 gets one before and two
  // after. A text already too long has a pad of 0 and comes back whole.
  int before = eAlign == Alignment::Left ? 0 : eAlign == Alignment::Right ? pad : pad / 2;
  auto fill = [&](int count) { return ToUtf8(Units(size_t(count), sChar)); };
  return fill(before) + std::string(sString) + fill(pad - before);
}

std::optional<std::string> PadWithChar(std::string_view sString, int iLength, char sAlign, char16_t sChar) {
  switch (sAlign) {
    case 'L':
    case 'l':
      return PadWithChar(sString, iLength, Alignment::Left, sChar);
    case 'R':
    case 'r':
      return PadWithChar(sString, iLength, Alignment::Right, sChar);
    case 'C':
    case 'c':
      return PadWithChar(sString, iLength, Alignment::Center, sChar);
    default:
      return {};
  }
}

}  // namespace zolvek::extension::runtime::ExtString

namespace zolvek::extension::runtime {

std::string ExtStringBuilder::Build(const std::vector<std::string>& words) {
  return ExtString::Concat(words, "");
}

}  // namespace zolvek::extension::runtime
