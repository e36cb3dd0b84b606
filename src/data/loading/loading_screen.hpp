/*
 * Describes one loading screen and decides at which leagues it may appear. The screen holds a
 * shared checker and passes the player's league to it, and the checker compares that with the
 * value it was built with. The comparison is thus chosen once, when the screen is made, and the
 * screen itself knows nothing of operators.
 */
#pragma once
#include <memory>

#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Loading {

// A condition on a value.
template <class T>
class ValueChecker {
 public:
  explicit ValueChecker(T value) : _value(std::move(value)) {}
  virtual ~ValueChecker() = default;
  // The argument is the value under test and _value is the bound: a GreaterOrEqualIntChecker built
  // with 3 accepts 3 and 5 but refuses 2.
  virtual bool CheckAgainst(const T& other) const = 0;

 protected:
  T _value;
};

struct AlwaysTrueIntChecker : ValueChecker<int> {
  using ValueChecker::ValueChecker;
  bool CheckAgainst(const int&) const override { return true; }
};
struct GreaterOrEqualIntChecker : ValueChecker<int> {
  using ValueChecker::ValueChecker;
  bool CheckAgainst(const int& other) const override { return other >= _value; }
};
struct LesserOrEqualIntChecker : ValueChecker<int> {
  using ValueChecker::ValueChecker;
  bool CheckAgainst(const int& other) const override { return other <= _value; }
};
struct StrictEqualsIntChecker : ValueChecker<int> {
  using ValueChecker::ValueChecker;
  bool CheckAgainst(const int& other) const override { return other == _value; }
};

// The picture and the tip that are shown while a match loads.
class LoadingScreen {
 public:
  static constexpr const char* TUTORIAL_KEY_PREFIX = "_TUTORIAL_TEXT_";

  image::UrlDescriptorAsyncSprite AsyncUrl;
  int Position = 0;
  std::string TipTextKey;

  LoadingScreen() : LoadingScreen("", "", std::make_shared<AlwaysTrueIntChecker>(0)) {}
  LoadingScreen(std::string imageUrl, std::string tipTextKey,
                std::shared_ptr<const ValueChecker<int>> leagueChecker);
  bool CanBeShownAtLeague(int currentPlayerLeague) const {
    // The checker is used without a null test, so the constructor must be given one. The default
    // screen passes one that accepts every league.
    return _leagueChecker->CheckAgainst(currentPlayerLeague);
  }
  int CompareTo(const LoadingScreen& other) const {
    // Gives -1, 0 or 1: position 2 against 5 is 0 - 1. Comparing instead of subtracting the
    // positions can't overflow.
    return (Position > other.Position) - (Position < other.Position);
  }

 private:
  std::shared_ptr<const ValueChecker<int>> _leagueChecker;
};

}  // namespace AshvarKradel::Loading
