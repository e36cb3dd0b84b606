#pragma once
#include <optional>
#include <string>
#include <vector>

// What stands for the inputs of a text, in their order. An absent one shows as "NULL".
using TextVariables = std::vector<std::optional<std::string>>;
std::string WithVariables(std::string text, const TextVariables& variables);  // for "{0}", "{1}", ...

// A text that the player reads: its key, and the French text that shows while no translation is known.
struct ServerKey {
  std::string Key, Default;

  bool operator==(const ServerKey&) const = default;
  size_t GetHashCode() const;
  bool IsValid() const { return !Key.empty() && !Default.empty(); }
  std::string GetTextFromKey() const;  // in the player's language
  static ServerKey EmptyServerKey() { return {" ", " "}; }
};
