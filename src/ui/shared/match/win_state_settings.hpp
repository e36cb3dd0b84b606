#pragma once
#include <array>

#include "contracts/modes/win_state.hpp"
#include "engine/base/color.hpp"
#include "engine/object/asset.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::datas {

// How a win, a loss and a draw look.
struct WinStateSettings : engine::Asset {
  std::array<sprites::Picture, 3> WinStateBigIcon, WinStateIcon;
  std::array<engine::Color, 3> WinColor;
  std::array<ServerKey, 3> WinStateText;

  WinStateSettings();
  const sprites::Picture& GetBigIcon(WinState state) const { return WinStateBigIcon.at(size_t(state)); }
  const sprites::Picture& GetSpriteLittlePanel(WinState state) const {
    return WinStateIcon.at(size_t(state));
  }
  engine::Color GetColor(WinState state) const { return WinColor.at(size_t(state)); }
  const ServerKey& GetText(WinState state) const { return WinStateText.at(size_t(state)); }
};

}  // namespace zolvek::ui::datas
