#include "ui/lists/slot.hpp"

#include <cmath>

#include "engine/object/engine.hpp"

namespace zolvek::ui::carousel {

void Slot::AddDisplayer(CarouselRow* displayer) {
  Settle(displayer);
}

void Slot::ChangeDisplayerOfSlotWithoutAnimation(CarouselRow* displayer) {
  Settle(displayer);
}

void Slot::ChangeDisplayerOfSlotWithAnimation(CarouselRow* displayer) {
  if (_animationDuration <= 0 || !IsRunning()) return Settle(displayer);
  _move.Stop();
  Displayer = displayer;
  _move = StartRoutine(LerpTranslate(_animationDuration));
}

void Slot::OnDisable() {
  if (IsAnimating() && Displayer) Settle(Displayer.get());
}

// Slots and rows hang from the middle of the list, so they share their measures.
engine::Vector3 Slot::Center() const {
  return Owner()->LocalPosition();
}

void Slot::Settle(CarouselRow* displayer) {
  _move.Stop();
  Displayer = displayer;
  displayer->Owner()->SetLocalPosition(Center());
  displayer->Owner()->SetLocalScale({_scale, _scale, _scale});
  displayer->SetDisplayerAlpha(_alpha);
}

engine::Routine Slot::LerpTranslate(float duration) {
  engine::Vector3 from = Displayer->Owner()->LocalPosition();
  float fromScale = Displayer->Owner()->LocalScale().x, fromAlpha = Displayer->GetDisplayerAlpha();
  for (float progress = 0; progress < 1;) {
    co_await engine::NextFrame();
    progress = std::min(progress + engine::Now().delta / duration, 1.f);
    float scale = std::lerp(fromScale, _scale, progress);
    Displayer->Owner()->SetLocalPosition(from + (Center() - from) * GetEasedProgress(progress));
    Displayer->Owner()->SetLocalScale({scale, scale, scale});
    Displayer->SetDisplayerAlpha(std::lerp(fromAlpha, _alpha, progress));
  }
}

}  // namespace zolvek::ui::carousel
