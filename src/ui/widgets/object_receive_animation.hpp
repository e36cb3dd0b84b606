#pragma once
#include <memory>

#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"

namespace zolvek::extension::runtime::ui::animate {
namespace timeline {
class AnimateTimeLine;
}
namespace translate {
class AnimateTranslateUIToTarget;
}
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::ui {

// Something that the player was given flies to its counter. Set it up, build it, animate it.
class ObjectReceiveAnimation : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _text;
  engine::Ref<engine::SceneObject> _current;  // what flies
  engine::Ref<engine::Image> _icon;
  engine::Ref<extension::runtime::ui::animate::timeline::AnimateTimeLine> _timeLine;
  engine::Ref<extension::runtime::ui::animate::translate::AnimateTranslateUIToTarget> _animateToTarget;

  void SetupIcon(std::shared_ptr<engine::Sprite> sprite);
  void SetupTarget(engine::SceneObject* target);
  void SetupOrigin(const engine::SceneObject* origin);
  void SetupAmount(float amount);
  void AddOnAnimationEnd(engine::Callback<> action);  // in place of an earlier one

  void Build();
  void Animate();
  void Close();
};

// An icon with its amount, which shows for a moment, flies, and is gone after a second. Hidden until it is
// built.
ObjectReceiveAnimation* BuildObjectReceiveAnimation(engine::Parent parent);

}  // namespace zolvek::ui
