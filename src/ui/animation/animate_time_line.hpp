#pragma once
#include <string>
#include <vector>

#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "extension/time/frequency_chrono.hpp"

namespace zolvek::extension::runtime::ui::animate::timeline {

// Does one thing after another, each at its time: shows this, starts that, plays a sound.
class AnimateTimeLine : public engine::Component {
 public:
  struct ActionsTimeLine {
    std::string Name;  // for whoever reads the scene
    float Time = 0;    // seconds
    engine::Event<> CorvoActions;
  };
  enum class ActionOnEnd { NOTHING = 0, DISABLE = 1, DESTROY = 2 };  // with its own object

  // set in the scene
  std::vector<ActionsTimeLine> _actions;
  engine::Event<> _closeActions;  // whenever it stops
  float _endAnimationTime = 5;
  bool _resetAtEnd = false;
  ActionOnEnd _endAction = ActionOnEnd::NOTHING;

  AnimateTimeLine() { StartDisabled(); }
  void SetupTimeLine(engine::Callback<> endAction) { _endActionFunction = std::move(endAction); }
  void Animate();  // from the beginning
  void ResetAnimation();
  bool IsAnimating() const { return _isAnimating; }
  void OnUpdate() override;

 private:
  void DoEndAction();

  time::FrequencyChrono _timeLine;
  bool _isAnimating = false;
  std::vector<ActionsTimeLine> _currentActions;  // those still to come
  engine::Callback<> _endActionFunction;
};

}  // namespace zolvek::extension::runtime::ui::animate::timeline
