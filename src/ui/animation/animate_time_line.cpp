#include "ui/animation/animate_time_line.hpp"

#include "engine/object/scene_object.hpp"

namespace zolvek::extension::runtime::ui::animate::timeline {

void AnimateTimeLine::Animate() {
  _timeLine.StartChrono(_endAnimationTime);
  _isAnimating = true;
  SetEnabled(true);
  _currentActions = _actions;
}

void AnimateTimeLine::ResetAnimation() {
  _timeLine.Reset();
  _isAnimating = false;
  SetEnabled(false);
  _currentActions.clear();
  _closeActions();
}

// Of several that are due, the last one in the list comes first.
void AnimateTimeLine::OnUpdate() {
  float time = _timeLine.GetTimer();
  for (size_t i = _currentActions.size(); i-- > 0;) {
    if (i >= _currentActions.size() || _currentActions[i].Time >= time) continue;  // an action may restart it
    ActionsTimeLine due = std::move(_currentActions[i]);
    _currentActions.erase(_currentActions.begin() + long(i));
    due.CorvoActions();
  }
  if (!_resetAtEnd || !_timeLine.IsFinished()) return;
  ResetAnimation();
  DoEndAction();
  _endActionFunction();
}

void AnimateTimeLine::DoEndAction() {
  if (_endAction == ActionOnEnd::DISABLE) Owner()->SetActive(false);
  if (_endAction == ActionOnEnd::DESTROY) engine::Destroy(Owner());
}

}  // namespace zolvek::extension::runtime::ui::animate::timeline
