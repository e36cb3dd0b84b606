#pragma once
#include "engine/base/color.hpp"
#include "engine/object/asset.hpp"

// Colours that scenes can share by reference. The game's own screens take theirs from skin/palette.hpp.
class Palette : public engine::Asset {
 public:
  ~Palette() override;
  engine::Color Green, FlashyGreen, Emerald, Orange, Red, Purple, Brown, Pale, Yellow, Coldgrey, Blue, Grey,
      White;
  engine::Color myMessagesColorInTchat, othersMessagesColorInTchat;
};
