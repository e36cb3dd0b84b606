/*
 * Writes the records of a round as text. ToString joins the name of the record's actual type, its
 * duration and, on a second line, whatever the kind adds through Details; kinds without an
 * override get the first line alone.
 */
#include "contracts/match/animations.hpp"

#include <cxxabi.h>

#include <cstdlib>

namespace AshvarKradel::Game {

using std::to_string;

GameAnimationData::~GameAnimationData() = default;

std::string GameAnimationData::TypeName() const {
  // __cxa_demangle allocates with malloc, so the result must go to free and not to delete. It
  // returns null on failure, and the raw name is then used.
  std::unique_ptr<char, void (*)(void*)> readable(
      abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr), std::free);
  std::string name = readable ? readable.get() : typeid(*this).name();
  // Turns A::B into A.B, searching from the start again until no "::" is left.
  for (size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

std::string GameAnimationData::ToString() const {
  std::string details = Details();
  return TypeName() + " for " + to_string(Duration) + (details.empty() ? "" : "\n\t\t " + details);
}

std::string FistAttackAnimation::Details() const {
  return "Damage " + to_string(CardId) + " lose " + to_string(Damages) + "HP";
}

std::string SwordAttackAnimation::Details() const {
  return "Sword " + to_string(CardId) + " loses " + to_string(Damage) + " HP";
}

std::string CardHealAnimation::Details() const {
  return to_string(CardId) + " wins " + to_string(Heals) + "HP";
}

std::string AlterationAnimation::Details() const {
  return to_string(CardId) + " wins " + to_string(Value) + " of effect " + to_string(EffectId);
}

std::string CardItemAnimation::Details() const {
  return to_string(PlayerItemId);
}

}  // namespace AshvarKradel::Game
