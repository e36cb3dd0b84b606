#pragma once
#include <memory>
#include <vector>

#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "extension/time/frequency_chrono.hpp"
#include "ui/animation/action_on_end.hpp"

namespace zolvek::extension::runtime::ui::animate::gif {

// Shows frames one after another, spread evenly over its time.
class GifAnimatorBase : public engine::Component {
 public:
  // set in the scene
  float _waitBeforeStartTime = 0, _animationTime = 3;  // seconds
  bool _loop = false;
  float _timeWaitAfterLoopOrDestroy = 0;  // between two passes

  engine::Event<> OnEndAnimation;  // never while it loops

  GifAnimatorBase() { StartDisabled(); }
  void Build() { SetEnabled(false); }
  void Animate(engine::Callback<> onEndAnimation = {});  // called once, at the next end
  void ResetAnimation();                                 // stops at the first frame
  void CustomUpdate();

 protected:
  virtual bool HasTarget() const = 0;
  virtual int FrameCount() const = 0;
  virtual void ShowFrame(int index) = 0;
  virtual bool KeepsLastFrameInPause() const { return false; }
  virtual void OnPlay() {}
  virtual void OnStop() {}    // at the end, and at a reset
  virtual void AfterEnd() {}  // when all have heard of it

 private:
  void EndPass();

  time::FrequencyChrono _waitBeforeStart, _chrono, _waitBeforeLoop;
  engine::Event<> _atNextEnd;
};

// Shows one picture after the other in an image.
class GifAnimatorUI final : public GifAnimatorBase {
 public:
  using ActionOnEnd = animate::ActionOnEnd;

  // set in the scene
  engine::Ref<engine::Image> _image;
  std::vector<std::shared_ptr<engine::Sprite>> _listSprites;
  ActionOnEnd _endAction = ActionOnEnd::NOTHING;

  void OnUpdate() override { CustomUpdate(); }

 private:
  bool HasTarget() const override { return bool(_image); }
  int FrameCount() const override { return int(_listSprites.size()); }
  void ShowFrame(int index) override;
  void OnPlay() override { Owner()->SetActive(true); }
  void AfterEnd() override { DoEndAction(_endAction, Owner()); }
};

// One of several objects at a time.
class GifAnimatorUIWithSeparateImage final : public GifAnimatorBase {
 public:
  // set in the scene
  std::vector<engine::Ref<engine::SceneObject>> _image;
  bool _playOnAwake = false;

  void OnCreate() override;
  void OnUpdate() override { CustomUpdate(); }

 private:
  bool HasTarget() const override { return true; }
  int FrameCount() const override { return int(_image.size()); }
  void ShowFrame(int index) override;
  bool KeepsLastFrameInPause() const override { return true; }
};

class GifAnimatorUpdater;

// Pictures that are seen only while they play. Many of these share one updater.
class GifAnimator final : public GifAnimatorBase {
 public:
  // set in the scene
  engine::Ref<engine::Image> _sprite;
  std::vector<std::shared_ptr<engine::Sprite>> _listSprites;

  void Build(GifAnimatorUpdater* gifUpdater);

 private:
  bool HasTarget() const override { return bool(_sprite); }
  int FrameCount() const override { return int(_listSprites.size()); }
  void ShowFrame(int index) override;
  void OnPlay() override;
  void OnStop() override;

  engine::Ref<GifAnimatorUpdater> _gifAnimatorUpdater;
};

class GifAnimatorUpdater final : public engine::Component {
 public:
  GifAnimatorUpdater() { _gifAnimators.reserve(100); }
  void AddGifAnimator(GifAnimator* gif);
  void RemoveGifAnimator(GifAnimator* gif);
  void OnUpdate() override;

 private:
  std::vector<engine::Ref<GifAnimator>> _gifAnimators;
};

}  // namespace zolvek::extension::runtime::ui::animate::gif
