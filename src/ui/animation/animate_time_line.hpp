#pragma once
#include <string>
#include <vector>

#include "engine/routine/event.hpp"
#include "extension/time/frequency_chrono.hpp"
#include "ui/animation/action_on_end.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::extension::runtime::ui::animate::timeline {

// Does one thing after another, each at its time: shows this, starts that, plays a sound.
class AnimateTimeLine : public engine::Component {
 public:
  struct ActionsTimeLine {
    std::string Name;  // for whoever reads the scene
    float Time = 0;    // seconds
    engine::Event<> CorvoActions;
  };
  using ActionOnEnd = animate::ActionOnEnd;

  // set in the scene
  std::vector<ActionsTimeLine> _actions;
  engine::Event<> _closeActions;  // whenever it stops
  float _endAnimationTime = 5;
  bool _resetAtEnd = false;
  ActionOnEnd _endAction = ActionOnEnd::NOTHING;

  // For scenes: one more entry. An animation is also stopped whenever the timeline stops.
  void At(float time, engine::Callback<> action);
  void At(float time, AnimateBase* animation);

  AnimateTimeLine() { StartDisabled(); }
  void SetupTimeLine(engine::Callback<> endAction) { _endActionFunction = std::move(endAction); }
  void Animate();  // from the beginning
  void ResetAnimation();
  bool IsAnimating() const { return _isAnimating; }
  void OnUpdate() override;

 private:
  time::FrequencyChrono _timeLine;
  bool _isAnimating = false;
  std::vector<ActionsTimeLine> _currentActions;  // those still to come
  engine::Callback<> _endActionFunction;
};

}  // namespace zolvek::extension::runtime::ui::animate::timeline
