#include "ui/cards/parts/scale_to_fit.hpp"

#include <algorithm>

namespace zolvek::ui::card {

static constexpr double kRestsAfter = 0.06;  // seconds

float ScaleToFit::Scale() const {
  engine::Vector2 room = Owner()->Size(), size = _content->Size();
  return std::max(0.01f, std::min(room.x / size.x, room.y / size.y));
}

// While it grows or shrinks, its letters are stretched and not drawn anew for every size on the way.
void ScaleToFit::OnLayout() {
  float scale = Scale();
  if (scale == _shownScale) return;
  bool isMoving = _shownScale != 0;
  _shownScale = scale;
  _content->SetLocalScale({scale, scale, 1});
  _content->SetStatic(!isMoving);
  _sharpening.Stop();
  if (isMoving) _sharpening = StartRoutine(SharpenAtRest());
}

engine::Routine ScaleToFit::SharpenAtRest() {
  co_await engine::RealSeconds(kRestsAfter);
  _content->SetStatic(true);
  Changed();
}

ScaleToFit* AddScaleToFit(engine::Parent object, engine::Vector2 size) {
  auto* fit = engine::Add<ScaleToFit>(object);
  fit->_content = object.object->AddChild("scaled");
  fit->_content->SetSizeDelta(size);
  return fit;
}

}  // namespace zolvek::ui::card
