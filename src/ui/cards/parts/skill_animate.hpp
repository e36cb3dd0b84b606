#pragma once
#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class AnimateImageColor;
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::ui::card {

namespace animate = extension::runtime::ui::animate;

class SkillContent;

// How a skill did in a fight: its line takes a colour and a stamp, which counts from the second success on.
class SkillAnimate : public engine::Component {
 public:
  enum class SkillAnimateState { NOTHING = 0, SUCCESS = 1, MISS = 2 };

  engine::Vector2 _lineSize;  // set in the template

  // made for the first result: most lines never get one
  engine::Ref<engine::SceneObject> _result, _skillAnimationFont;  // all of it; what the count stands on
  engine::Ref<engine::Image> _stamp;
  engine::Ref<engine::Text> _x1Text, _successText, _missText;
  engine::Ref<animate::AnimateBase> _successAnimateText, _successCountAnimateText, _missAnimateText, _pop;
  engine::Ref<animate::AnimateImageColor> _movingColorAnimate;

  engine::Event<bool> OnStamped;  // false when the stamp is taken off

  void Animate(SkillAnimateState skillState);
  void BuildFromOther(const SkillContent& skillRef);  // begins anew with that line's result
  void Close();
  SkillAnimateState State() const { return _skillState; }
  int32_t SuccessCount() const { return _successCount; }

 private:
  void MakeStamp();
  void ShowSuccess();
  void ShowMiss();
  void Paint(engine::Color from, engine::Color to);

  SkillAnimateState _skillState = SkillAnimateState::NOTHING;
  int32_t _successCount = 0;
};

// Behind the texts of a line of that height; its stamp lies in front of them.
SkillAnimate* AddSkillAnimate(engine::Parent line, float height);

}  // namespace zolvek::ui::card
