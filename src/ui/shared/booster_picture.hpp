#pragma once
#include <cstdint>

#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::ui {

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId, int32_t version);
void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId);  // in the version that the shop knows

// A booster in its country, framed in brass; 808 x 548, on paper.
struct BoosterWindow {
  engine::Ref<skin::Landscape> landscape;
  engine::Ref<engine::SceneObject> square;  // around the picture
  engine::Ref<AsyncSprite> picture;

  void Show(int32_t boosterId, int32_t version) const;
};
BoosterWindow MakeBoosterWindow(engine::Parent paper, float y);

}  // namespace zolvek::ui
