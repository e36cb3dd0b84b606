/*
 * Replaces each character that could start markup by its character code in a tag, so "[" becomes
 * "<#91>", and line breaks by blanks.
 */
#include "system/text/verbatim.hpp"

std::string Verbatim(std::string_view words) {
  static constexpr std::string_view kMeanSomething = "<[{(\\";
  std::string text;
  for (char letter : words)
    if (kMeanSomething.find(letter) == std::string_view::npos)
      text += letter == '\n' ? ' ' : letter;
    else
      text += "<#" + std::to_string(letter) + ">";
  return text;
}
