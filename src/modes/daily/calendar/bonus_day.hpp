#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "modes/daily/calendar/bonus_day_info.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::controller {
class BonusDayUIController;
}

namespace zolvek::ui::bonusDay {

// The cell of one day.
class BonusProduct : public engine::Component {
 public:
  // set in the template
  engine::Ref<TextParser> _dayTextParser;
  engine::Ref<engine::Text> _bonusAmount;
  engine::Ref<engine::SceneObject> _checkMarkValidated;
  engine::Ref<engine::Shape> _background;

  void Build(const BonusProductInfo& bonus, int64_t day, bool isValidated, bool isLastOne);
};

// A seal beside its fragments.
class PinProduct : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Text> _pinAmount;
  engine::Ref<engine::Image> _icon;

  void Build(const PinProductInfo& pin);
  void SetPinAmount(int32_t amount);
};

// Today's gift, among those of the days around it.
class BonusDay : public BaseCanvas {
 public:
  static constexpr float kHeight = 1340;

  // set in the scene
  engine::Ref<::zolvek::controller::BonusDayUIController> _controller;
  engine::Ref<engine::SceneObject> _paper;
  void AddContents(engine::Parent paper);

  void Build(const BonusDayInfo& bonusDayInfo);
  void HideButton() { _acceptButton->SetActive(false); }
  void ObtainGift();

 private:
  void BuildDays(const BonusDayInfo& info);

  engine::Ref<engine::Text> _todayGiftAmountText, _tomorrowGiftAmountText;
  engine::Ref<engine::ScrollView> _bonusList;
  engine::Ref<engine::SceneObject> _pinsList, _acceptButton;
  engine::Ref<engine::SceneObject> _origin;  // of the flying coins
};

// For a scene that names the gifts itself.
class BonusDayAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<BonusDay> _bonusDay;
  BonusDayInfo _bonusDayInfo;

  void Adapt() override { _bonusDay->Build(_bonusDayInfo); }
};

}  // namespace zolvek::ui::bonusDay
