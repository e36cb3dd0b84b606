#pragma once
#include <string>

// A text that the player reads: its key, and the French text that shows while no translation is known.
struct ServerKey {
  std::string Key, Default;

  bool operator==(const ServerKey&) const = default;
  bool IsValid() const { return !Key.empty() && !Default.empty(); }
  std::string GetTextFromKey() const;  // in the player's language
  static ServerKey EmptyServerKey() { return {" ", " "}; }
};
