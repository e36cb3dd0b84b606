/*
 * Turns the progress of a clock into a frame number and shows that frame. Animate resets, then a
 * pass runs after an optional wait, and a loop may pause before the next; CustomUpdate moves it
 * from one stage to the next. The two UI kinds update themselves, while GifAnimator is moved on by
 * its shared updater, whose list it joins in OnPlay and leaves in OnStop.
 */
#include "ui/animation/gif_animator.hpp"

#include <algorithm>
#include <utility>

#include "engine/ui/image.hpp"

namespace zolvek::extension::runtime::ui::animate::gif {

void GifAnimatorBase::Animate(engine::Callback<> onEndAnimation) {
  // A reset does not drop these, so callbacks from plays that were cut short are called at the
  // next end too.
  if (onEndAnimation) _atNextEnd.Add(std::move(onEndAnimation));
  // Must come before OnPlay and SetEnabled, since it calls OnStop and disables the component.
  ResetAnimation();
  OnPlay();
  SetEnabled(true);
  if (_waitBeforeStartTime == 0)
    _chrono.StartChrono(_animationTime);
  else
    _waitBeforeStart.StartChrono(_waitBeforeStartTime);
}

void GifAnimatorBase::ResetAnimation() {
  ShowFrame(0);
  _waitBeforeStart.Reset();
  _chrono.Reset();
  _waitBeforeLoop.Reset();
  SetEnabled(false);
  OnStop();
}

void GifAnimatorBase::CustomUpdate() {
  if (!HasTarget()) return ResetAnimation();
  if (_loop && _waitBeforeLoop.IsFinished(true)) return Animate();
  if (_loop && _waitBeforeLoop.IsRunning() && KeepsLastFrameInPause()) return;
  if (_waitBeforeStart.IsFinished(true)) _chrono.StartChrono(_animationTime);
  if (_waitBeforeStart.IsRunning()) return;
  if (_chrono.IsFinished(true)) return EndPass();
  // Of 10 frames, progress 0.55 shows frame 5; progress 1 would give 10, so it is held at 9.
  ShowFrame(std::min(int(_chrono.GetCurrentPercentFromTheEnd() * float(FrameCount())), FrameCount() - 1));
}

void GifAnimatorBase::EndPass() {
  ShowFrame(FrameCount() - 1);
  if (_loop && _timeWaitAfterLoopOrDestroy == 0) return Animate();
  if (_loop) return _waitBeforeLoop.StartChrono(_timeWaitAfterLoopOrDestroy);
  SetEnabled(false);
  OnStop();
  // Emptied before any callback runs, so that one added by a restart waits for the new end.
  auto given = std::exchange(_atNextEnd, {});
  OnEndAnimation();
  given();
  if (!IsEnabled()) AfterEnd();  // a callback may have started it again
}

// An index outside the list is ignored, such as the -1 that an empty list gives.
static void ShowPicture(engine::Image* image, const std::vector<std::shared_ptr<engine::Sprite>>& pictures,
                        int index) {
  if (image && index >= 0 && index < int(pictures.size())) image->SetSprite(pictures[size_t(index)]);
}

void GifAnimatorUI::ShowFrame(int index) {
  ShowPicture(_image.get(), _listSprites, index);
}

void GifAnimatorUIWithSeparateImage::OnCreate() {
  if (_playOnAwake) Animate();
}

void GifAnimatorUIWithSeparateImage::ShowFrame(int index) {
  for (size_t i = 0; i < _image.size(); ++i)
    if (_image[i]) _image[i]->SetActive(int(i) == index);
}

// ---- with a shared updater

void GifAnimator::Build(GifAnimatorUpdater* gifUpdater) {
  _gifAnimatorUpdater = gifUpdater;
  GifAnimatorBase::Build();
}

void GifAnimator::ShowFrame(int index) {
  ShowPicture(_sprite.get(), _listSprites, index);
}

void GifAnimator::OnPlay() {
  _sprite->SetEnabled(true);
  _gifAnimatorUpdater->AddGifAnimator(this);
}

void GifAnimator::OnStop() {
  // Either may be gone: CustomUpdate resets when the picture is missing.
  if (_sprite) _sprite->SetEnabled(false);
  if (_gifAnimatorUpdater) _gifAnimatorUpdater->RemoveGifAnimator(this);
}

void GifAnimatorUpdater::AddGifAnimator(GifAnimator* gif) {
  // A second entry would update the same animator twice per frame.
  if (gif && std::ranges::count(_gifAnimators, engine::Ref<GifAnimator>(gif)) == 0)
    _gifAnimators.push_back(gif);
}

void GifAnimatorUpdater::RemoveGifAnimator(GifAnimator* gif) {
  std::erase(_gifAnimators, engine::Ref<GifAnimator>(gif));
}

// From the last to the first: one that ends leaves the list, and its callback may stop others.
void GifAnimatorUpdater::OnUpdate() {
  RemoveGifAnimator(nullptr);  // those that were destroyed while they played
  for (size_t i = _gifAnimators.size(); i-- > 0;)
    if (i < _gifAnimators.size()) _gifAnimators[i]->CustomUpdate();
}

}  // namespace zolvek::extension::runtime::ui::animate::gif
