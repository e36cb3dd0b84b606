#pragma once
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "social/clans/quests/quest_descriptor.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class AnimateTextAmount;
namespace fillamount {
class AnimateFillAmount;
}
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::controller::quest {

namespace animate = extension::runtime::ui::animate;

inline constexpr float kSwellSeconds = 0.26f;

// Fills and counts up to "3/5", and turns green when its goal is complete.
class GaugeQuest : public engine::Component {
 public:
  void AddContents();
  void SetupAnimation(const Goal& goal, engine::Callback<> onGaugeFilled);  // told only of a complete goal
  void ChangeGaugeTextToClaimed() { ShowOnly(_claimed.get()); }
  void DisplayAsClaimable() { ShowOnly(nullptr); }

 private:
  void DisplayAsCompleted();
  void ShowOnly(const engine::SceneObject* text);

  engine::Ref<skin::Gauge> _gaugeFillImage;
  engine::Ref<engine::SceneObject> _numbers, _claimed;
  engine::Ref<animate::fillamount::AnimateFillAmount> _gaugeToFill;
  engine::Ref<animate::AnimateTextAmount> _gaugeNumbers;
  engine::Ref<animate::AnimateBase> _gaugeScaleAnim;
  engine::Callback<> _onGaugeFilled;
};

}  // namespace zolvek::controller::quest
