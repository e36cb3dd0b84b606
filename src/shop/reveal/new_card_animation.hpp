#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class AnimateBaseInOut;
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::ui::popupCardKeep {

namespace animate = extension::runtime::ui::animate;
class DoorLight;

// Two doors that slide shut from the sides, and open again.
class PortalsAnimation : public engine::Component {
 public:
  engine::Event<> OnPortalsClosed, OnPortalsOpening, OnPortalsOpened;

  // set in the template
  engine::Ref<animate::AnimateBaseInOut> _animateLeftPortal, _animateRightPortal;
  engine::Ref<DoorLight> _light;

  void Build(float openTime, float closeTime, float waitBetweenOpenAndClose);  // they stand open, at rest
  void AnimateClose();
  void TryAnimateOpen();  // as soon as they are shut
  void CloseOpenPortals();

 private:
  engine::Routine OpenAfter(float seconds);
  void OnShut();
  void HidePortals();

  float _animateOpenTime = 0, _animateCloseTime = 0, _waitBetweenOpenAndClose = 0;
  bool _isClosing = false, _willOpen = false;
  engine::RoutineHandle _opening;
};

// A star that swells and brightens behind the opening doors.
class BackgroundAnimation : public engine::Component {
 public:
  engine::Ref<animate::AnimateBase> _animateScale, _animateImageColor;  // set in the template

  void Build(float avatarAnimationTime);
  void Animate();

 private:
  engine::Routine ShowForAWhile();

  float _avatarAnimationTime = 0;
  engine::RoutineHandle _showing;
};

// What goes before each reward. All its times are parts of one.
class NewCardAnimation : public BaseCanvas {
 public:
  engine::Event<> OnPortalClosed;

  // set in the template
  engine::Ref<PortalsAnimation> _portalsAnimation;
  engine::Ref<BackgroundAnimation> _backgroundAnimation;

  void Build(float totalAnimationTime, engine::Callback<> actionAfterAnimate);
  void ClosePortal() { _portalsAnimation->AnimateClose(); }
  void OpenPortal() { _portalsAnimation->TryAnimateOpen(); }
  void CloseOpenPortals() { _portalsAnimation->CloseOpenPortals(); }
  void ShowBackground() { _backgroundAnimation->Animate(); }
  void CloseAnimation();

 private:
  engine::Callback<> _actionAfterAnimate;
};

NewCardAnimation* MakeNewCardAnimation(engine::Parent screen);

struct NewCardAnimationBuilder {
  using Template = NewCardAnimation* (*)(engine::Parent);
  float TotalAnimationTime = 0;
  engine::Callback<> ActionAfterAnimate;

  NewCardAnimationBuilder& AddTotalAnimationTime(float time);
  NewCardAnimationBuilder& AddActionAfterAnimate(engine::Callback<> action);
  NewCardAnimation* Build(Template make, engine::Parent parent) const;
};

class NewCardAnimationAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  NewCardAnimationBuilder::Template _template = MakeNewCardAnimation;
  engine::Ref<engine::SceneObject> _parentOfNewCardAnimation;
  NewCardAnimationBuilder _newCardAnimationBuilder;

  void Adapt() override;  // in place of all that the parent held
};

}  // namespace zolvek::ui::popupCardKeep
