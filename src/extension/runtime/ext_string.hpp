#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Operations on texts. Characters and lengths are counted in 16-bit units. An index or a count that lies
// outside the text throws std::out_of_range.
namespace zolvek::extension::runtime::ExtString {

enum class Alignment { Left = 0, Right = 1, Center = 2 };
enum class Letters { AsWritten, AnyCase };  // how two texts are compared

inline bool IsNullOrEmpty(std::string_view value) {
  return value.empty();
}
bool IsNullOrEmptyAfterTrimmed(std::string_view s);
inline std::string ToEmptyString(const std::optional<std::string>& value) {
  return value.value_or("");
}

// ---- numbers in texts
int ToInt(std::string_view value, int defaultValue = 0);
bool IsInt(std::string_view value);
int ExtractIntFromEndOfString(std::string_view input);  // 0 when there is none
struct NumberedName {
  std::string name;
  int index;
};
NumberedName IncrementName(std::string_view nameToIncrement);  // "Deck" - "Deck 1" - "Deck 2"

// ---- parts
bool ContainsIgnoreCase(std::string_view sources, std::string_view toCheck);
bool ContainsWithCulturTest(std::string_view source, std::string_view toCheck, Letters comp);
std::string Truncate(std::string_view value, int maxLength, std::string_view addAtEnd = {});
std::string Take(std::string_view value, int count, bool ellipsis = false);
std::string Skip(std::string_view value, int count);
std::string SubstringFromXToY(std::string_view s, int start, int end);  // without the character at the end
std::string ChangeIndex(std::string_view sentence, int index, char16_t replaceBy);
struct Popped {
  char16_t character;
  std::string remaining;
};
Popped Pop(std::string_view s, int index);
// Between the first one and the next other one; empty when there is no such pair.
std::string GetInsideParentese(std::string_view inputToExtract, char16_t caracBefore, char16_t caracAfter);

// ---- the whole text
std::string Reverse(std::string_view input);
bool IsPalindrome(std::string_view s);
std::string InvertCase(std::string_view s);
std::string ToLower(std::string_view value);
std::string ToUpper(std::string_view value);
std::string Trim(std::string_view value);
std::string TrimStart(std::string_view s, std::string_view trim, Letters compare = Letters::AnyCase);  // once
std::string TrimEnd(std::string_view s, std::string_view trim, Letters compare = Letters::AnyCase);
std::string RemoveSpaces(std::string_view value);
std::string ReplaceAll(std::string_view value, std::string_view what, std::string_view by);
std::string ReplaceRNWithBr(std::string_view value);
std::string StripHtml(std::string_view html);
bool Match(const std::string& value, const std::string& pattern);  // anywhere in the text
int GetWordCount(std::string_view s);
bool IsValidIPAddress(const std::string& s);  // anywhere in the text

// ---- lists of texts. Empty parts are kept.
std::vector<std::string> Split(std::string_view value, std::string_view delim);
std::vector<std::string> Split(std::string_view value, const std::vector<char>& delims);
using Parts = std::vector<std::optional<std::string>>;
Parts SplitFixedLength(const std::optional<std::string>& value, std::string_view delim, int len);
Parts SplitFixedLength(const std::optional<std::string>& value, char delim, int len);
Parts SplitFixedLength(const std::optional<std::string>& value, const std::vector<char>& delims, int len);
std::string Concat(const std::vector<std::string>& stringArray, std::string_view separator);
// A separator follows every entry except the last one of the whole list.
std::string Concat(const std::vector<std::string>& stringArray, std::string_view separator, int startIndex,
                   int count);

// ---- fixed widths. Nothing when the character to fill with is 0 or the letter names no alignment (L, R, C).
std::string EnsureLength(std::string_view sval, int len, bool bPadWhiteSpace = false,
                         Alignment eAlign = Alignment::Left);
std::optional<std::string> EnsureLength(std::string_view sval, int len, char16_t cPadChar,
                                        Alignment eAlign = Alignment::Left);
std::optional<std::string> PadWithChar(std::string_view sString, int iLength,
                                       Alignment eAlign = Alignment::Left, char16_t sChar = u' ');
std::optional<std::string> PadWithChar(std::string_view sString, int iLength, char sAlign,
                                       char16_t sChar = u' ');

}  // namespace zolvek::extension::runtime::ExtString

namespace zolvek::extension::runtime::ExtStringBuilder {

std::string Build(const std::vector<std::string>& words);

}  // namespace zolvek::extension::runtime::ExtStringBuilder
