#pragma once

namespace zolvek::ui::datas {

// How a game, a round or a card did, for the local player.
enum class WinState { WIN = 0, LOSE = 1, DRAW = 2 };

namespace WinStateExtensions {

// As the other side sees it.
constexpr WinState Invert(WinState winState) {
  using enum WinState;
  return winState == WIN ? LOSE : winState == LOSE ? WIN : DRAW;
}

}  // namespace WinStateExtensions

}  // namespace zolvek::ui::datas
