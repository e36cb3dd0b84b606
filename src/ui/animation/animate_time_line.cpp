/*
 * Runs a list of timed actions against one clock. Animate works on a copy of the list, from which
 * OnUpdate takes each action as it falls due, so the same timeline can play again. Without
 * _resetAtEnd it stays enabled after the last action, until ResetAnimation.
 */
#include "ui/animation/animate_time_line.hpp"

#include "ui/animation/animate_base.hpp"

namespace zolvek::extension::runtime::ui::animate::timeline {

void AnimateTimeLine::At(float time, engine::Callback<> action) {
  _actions.push_back({"", time, {}});
  _actions.back().CorvoActions.Add(std::move(action));
}

void AnimateTimeLine::At(float time, AnimateBase* animation) {
  At(time, {animation, [animation] { animation->Animate(); }});
  _closeActions.Add(animation, [animation] { animation->ResetAnimation(false); });
}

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
  if (!_isAnimating) return SetEnabled(false);
  for (size_t i = _currentActions.size(); i-- > 0;) {
    // An action may stop or restart the timeline.
    if (i >= _currentActions.size() || _currentActions[i].Time >= _timeLine.GetTimer()) continue;
    // Taken out of the list before it runs, because the action may clear or refill the list.
    ActionsTimeLine due = std::move(_currentActions[i]);
    _currentActions.erase(_currentActions.begin() + long(i));
    due.CorvoActions();
  }
  if (!_resetAtEnd || !_timeLine.IsFinished()) return;
  // The reset comes first, so the end action and the callback find the timeline stopped.
  ResetAnimation();
  DoEndAction(_endAction, Owner());
  _endActionFunction();
}

}  // namespace zolvek::extension::runtime::ui::animate::timeline
