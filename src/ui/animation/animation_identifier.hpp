#pragma once
#include <functional>
#include <string>

namespace zolvek::utils::animation {

// Tells those who wait for the end of an animation which one it was.
struct AnimationIdentifier {
  std::string Identifier;
  bool operator==(const AnimationIdentifier&) const = default;
  size_t GetHashCode() const { return std::hash<std::string>()(Identifier) + 1186239758; }
};

struct AnimationIdentifierConstants {
  static inline const AnimationIdentifier SOFT_ANIMATION_TRANSLATION{
      "soft translation from somewhere to header"};
};

}  // namespace zolvek::utils::animation
