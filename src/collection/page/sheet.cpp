#include "collection/page/sheet.hpp"

#include <cmath>
#include "engine/object/engine.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/label.hpp"
#include "ui/animation/tween.hpp"

namespace zolvek::ui::collection::card {

engine::SceneObject* Sheet::AddFelt(engine::SceneObject* covered) {
  _covered = covered;
  _felt = engine::Make<engine::CanvasGroup>(this);
  _canvasSceneObject = _felt->Owner();
  _canvasSceneObject->SetActive(false);
  return skin::Surface(_felt.get(), {32, 14, -32, -46}, look::Panel)->Owner();
}

void Sheet::Open() {
  if (std::exchange(_isOpen, true)) return;
  PopupBase::Open();
  Build();
  _covered->SetActive(false);
  _backKey.Take({this, &Sheet::Close});
  _sliding = StartRoutine(SlideIn());
}

void Sheet::Close() {
  if (!std::exchange(_isOpen, false)) return;
  _sliding.Stop();
  _backKey.GiveBack();
  _covered->SetActive(true);
  PopupBase::Close();
}

engine::Routine Sheet::SlideIn() {
  constexpr float kSeconds = 0.22f, kWay = 120;
  return Tween(kSeconds, [this](float part) {
    float left = std::pow(1 - part, 3.f);
    _felt->SetAlpha(1 - left);
    _felt->Owner()->SetAnchoredPosition({0, -kWay * left});
  });
}

}  // namespace zolvek::ui::collection::card
