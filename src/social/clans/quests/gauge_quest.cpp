#include "social/clans/quests/gauge_quest.hpp"

#include "skin/blocks/gauge.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_fill_amount.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/animation/usual.hpp"

namespace zolvek::controller::quest {

void GaugeQuest::AddContents() {
  const engine::TextStyle style{engine::Font::Black, 34, palette::kIvory};
  _gaugeFillImage = engine::Make<skin::Gauge>(this);
  engine::Text* numbers = skin::Label(this, {16, 0, -16, 0}, style, {}, engine::Align::Center);
  _numbers = numbers->Owner();
  _numbers->SetName("numbers");
  _claimed =
      skin::Label(this, {16, 0, -16, 0}, style, {"CLAIMED", "CLAIMED"}, engine::Align::Center)->Owner();

  _gaugeToFill = engine::Add<animate::fillamount::AnimateFillAmount>(this);
  _gaugeToFill->_image = _gaugeFillImage.get();
  _gaugeNumbers = engine::Add<animate::AnimateTextAmount>(this);
  _gaugeNumbers->_text = numbers;
  _gaugeToFill->_ease = _gaugeNumbers->_ease = ease::Out();
  _gaugeScaleAnim = ui::usual::Swell(Owner(), 1.05f, kSwellSeconds);
}

static float FilledPart(const Goal& goal) {
  if (goal.TargetValue <= 0) return goal.IsComplete ? 1 : 0;
  return std::clamp(float(goal.Progress) / float(goal.TargetValue), 0.f, 1.f);
}

void GaugeQuest::SetupAnimation(const Goal& goal, engine::Callback<> onGaugeFilled) {
  engine::Callback<> onFilled, onCounted;
  if (goal.IsComplete) onFilled = {this, &GaugeQuest::DisplayAsCompleted};
  if (goal.IsClaimed) onCounted = {this, &GaugeQuest::ChangeGaugeTextToClaimed};
  _onGaugeFilled = std::move(onGaugeFilled);

  _gaugeFillImage->SetTone(skin::Gauge::Tone::Sky);
  ShowOnly(_numbers.get());
  _gaugeToFill->SetupValues(0, FilledPart(goal));
  _gaugeNumbers->SetupValues(0, std::max(goal.Progress, 0), "", "/" + std::to_string(goal.TargetValue));
  _gaugeToFill->Animate(onFilled);
  _gaugeNumbers->Animate(onCounted);
}

void GaugeQuest::DisplayAsCompleted() {
  _onGaugeFilled();
  _gaugeFillImage->SetTone(skin::Gauge::Tone::Green);
  _gaugeScaleAnim->Animate();
}

void GaugeQuest::ShowOnly(const engine::SceneObject* text) {
  for (engine::SceneObject* each : {_numbers.get(), _claimed.get()}) each->SetActive(each == text);
}

}  // namespace zolvek::controller::quest
