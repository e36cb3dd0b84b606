/*
 * Holds pairs of currency number and icon, and a default picture for numbers that have no pair.
 */
#pragma once
#include <vector>

#include "engine/object/asset.hpp"
#include "skin/sprites/sprites.hpp"

namespace zolvek::controller {

class CurrencyToIconLibrary : public engine::Asset {
 public:
  struct CurrencyToIcon {
    int Currency = 0;
    sprites::Picture Icon;
  };
  // Searched from the front, so the first pair with a number wins.
  std::vector<CurrencyToIcon> _currenciesToIcon;
  sprites::Picture _defaultSprite;

  sprites::Picture GetSpriteFromCurrency(int currency) const;
};

CurrencyToIconLibrary& CurrencyIcons();  // the game's

}  // namespace zolvek::controller
