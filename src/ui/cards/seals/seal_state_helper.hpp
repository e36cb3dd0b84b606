#pragma once
#include "data/player/seal_stock.hpp"

namespace zolvek::ui::SealStateHelper {

constexpr bool IsSealWithBuff(AshvarKradel::SealState state) {
  return state > AshvarKradel::SealState::MYTHICAL;
}

}  // namespace zolvek::ui::SealStateHelper
