/*
 * Moves the doors that precede a reward and the star that rises behind them.
 * NewCardAnimation::Build divides one total time among both, and PortalsAnimation then runs
 * shutting, waiting and opening. Its events carry control on: shut doors raise OnPortalClosed, the
 * start of the opening shows the star, and fully opened doors close the canvas and run the
 * caller's action. Build must come before any movement, since it sets the times and that action.
 */
#include "shop/reveal/new_card_animation.hpp"

#include "engine/object/engine.hpp"
#include "extension/runtime/objects/ext_transform.hpp"
#include "shop/reveal/door_looks.hpp"
#include "skin/blocks/label.hpp"
#include "system/sounds/play.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_in_out.hpp"
#include "ui/animation/kinds/animate_transform.hpp"

namespace zolvek::ui::popupCardKeep {

// ---- the doors

using system::sounds::SoundsType;

void PortalsAnimation::Build(float openTime, float closeTime, float waitBetweenOpenAndClose) {
  _animateOpenTime = openTime;
  _animateCloseTime = closeTime;
  _waitBetweenOpenAndClose = waitBetweenOpenAndClose;
  _isClosing = _willOpen = false;
  // An opening still waiting from before would otherwise move the doors that have just been reset.
  _opening.Stop();
  _light->GoOut();
  for (auto& door : {_animateLeftPortal, _animateRightPortal}) {
    door->ResetAnimation(false);
    // In is the way to the middle, so it takes the closing time; out takes the opening time.
    door->SetTimeAnimationInInSeconds(closeTime);
    door->SetTimeAnimationOutInSeconds(openTime);
  }
  // Both doors have the same times, so the right one reports for the pair and each event comes
  // once.
  _animateRightPortal->SetupEvent({this, &PortalsAnimation::OnShut}, {this, &PortalsAnimation::HidePortals});
  Owner()->SetActive(true);
}

void PortalsAnimation::AnimateClose() {
  _isClosing = true;
  _willOpen = false;
  Owner()->SetActive(true);
  _animateLeftPortal->AnimateIn(false);
  _animateRightPortal->AnimateIn(false);
}

void PortalsAnimation::OnShut() {
  _isClosing = false;
  _light->Gather();
  system::sounds::Play(SoundsType::SEAL_APPLY_MUSIC);
  OnPortalsClosed();
}

void PortalsAnimation::TryAnimateOpen() {
  // An opening that is already under way is not started again. AnimateClose and Build clear the
  // flag.
  if (!_willOpen) _opening = StartRoutine(OpenAfter(0));
}

void PortalsAnimation::CloseOpenPortals() {
  // The old opening is stopped before the doors shut, and the new one starts after AnimateClose,
  // which clears _willOpen.
  _opening.Stop();
  AnimateClose();
  _opening = StartRoutine(OpenAfter(_animateCloseTime + _waitBetweenOpenAndClose));
}

engine::Routine PortalsAnimation::OpenAfter(float seconds) {
  _willOpen = true;
  // The delay alone doesn't prove that the doors have shut, so _isClosing is awaited as well. With
  // no delay, the doors open as soon as OnShut has run.
  if (seconds > 0) co_await engine::Seconds(seconds);
  while (_isClosing) co_await engine::NextFrame();
  _animateLeftPortal->AnimateOut();
  _animateRightPortal->AnimateOut();
  _light->BreakOut(_animateOpenTime);
  system::sounds::Play(SoundsType::BUFF_MUSIC);
  OnPortalsOpening();
}

void PortalsAnimation::HidePortals() {
  _light->GoOut();
  Owner()->SetActive(false);
  // Raised last: if a listener shut the doors anew, the lines above would hide them again.
  OnPortalsOpened();
}

// ---- behind them

void BackgroundAnimation::Build(float avatarAnimationTime) {
  _avatarAnimationTime = avatarAnimationTime;
  // The swelling takes two thirds of the time, and the brightening one third after a wait of 0.2
  // seconds. With 0.67 seconds they end at about 0.44 and 0.42, before the star is hidden.
  _animateScale->SetTimeAnimation(avatarAnimationTime - avatarAnimationTime / 3);
  _animateImageColor->SetTimeAnimation(avatarAnimationTime / 3);
  _animateImageColor->SetWaitTimeBeforeStart(0.2f);
  _showing.Stop();
  Owner()->SetActive(false);
}

void BackgroundAnimation::Animate() {
  _showing.Stop();
  _showing = StartRoutine(ShowForAWhile());
}

engine::Routine BackgroundAnimation::ShowForAWhile() {
  Owner()->SetActive(true);
  _animateScale->Animate();
  _animateImageColor->Animate();
  co_await engine::Seconds(_avatarAnimationTime);
  Owner()->SetActive(false);
}

// ---- both together

void NewCardAnimation::Build(float totalAnimationTime, engine::Callback<> actionAfterAnimate) {
  // A total of 4 seconds gives 1 to open, 0.6 to shut and 1.4 to wait between, 3 in all. The last
  // quarter isn't used by the doors.
  float open = totalAnimationTime * 0.25f, portals = open * 3, close = portals / 5;
  _actionAfterAnimate = std::move(actionAfterAnimate);
  _portalsAnimation->Build(open, close, portals - open - close);
  _backgroundAnimation->Build(open);
}

void NewCardAnimation::CloseAnimation() {
  // Closed before the action runs, so that an action which starts the doors again isn't undone.
  Close();
  _actionAfterAnimate();
}

// A door strains against its lock before it gives way.
static engine::AnimationCurve Bursting() {
  // At kDoorsHold a door has gone 2 percent of its way, about 12 of 580 units, and the rest
  // follows in a rush. DoorLight times its flare by the same constant.
  return engine::AnimationCurve({{0, 0, 0, 0}, {kDoorsHold, 0.02f, 0.1f, 0.1f}, {1, 1, 2.6f, 2.6f}});
}

static animate::AnimateBaseInOut* MakeDoor(engine::Parent doors, bool isLeft) {
  // The extra 40 keeps an open door clear of the screen. With a width of 540 the left one moves
  // from -580 to 0, and the right one from 1120 to 540.
  constexpr float kWidth = engine::kCanvasWidth / 2, kWay = kWidth + 40;
  engine::Place open{isLeft ? -kWay : kWidth + kWay, 0, kWidth, 0};
  engine::SceneObject* door = skin::Surface(doors, open, isLeft ? LeftDoor : RightDoor)->Owner();
  auto* slide = door->Add<animate::translate::AnimateTranslateUIInOut>();
  slide->_toAnimate = door;
  slide->_finalTranslate = {isLeft ? kWay : -kWay, 0};
  slide->_easeIn =
      engine::AnimationCurve({{0, 0, 0.8f, 0.8f}, {1, 1, 1.6f, 1.6f}});  // seen at once, and it slams
  slide->_easeOut = Bursting();
  return slide;
}

static BackgroundAnimation* MakeRisingStar(engine::Parent canvas) {
  auto* background = engine::Make<BackgroundAnimation>(canvas);
  auto* group = engine::Make<engine::CanvasGroup>(background, {40, 320, 1000, 1000, engine::Middle});
  skin::Surface(group, {}, RisingStar);
  auto* swell = engine::Add<animate::scale::AnimateScale>(group);
  swell->_toAnimate = group->Owner();
  swell->_minScale = {0.2f, 0.2f, 1};
  swell->_maxScale = {1.2f, 1.2f, 1};
  auto* brighten = engine::Add<animate::alpha::AnimateAlpha>(group);
  brighten->_toAnimate = group;
  brighten->_initialAlpha = 0.5f;
  brighten->_finalAlpha = 1;
  // The star keeps its full size and brightness until ShowForAWhile hides it.
  swell->_goBackToInitialPositionAtEnd = brighten->_goBackToInitialPositionAtEnd = false;
  background->_animateScale = swell;
  background->_animateImageColor = brighten;
  return background;
}

NewCardAnimation* MakeNewCardAnimation(engine::Parent screen) {
  auto* animation = engine::Make<NewCardAnimation>(screen);
  engine::SceneObject* canvas = engine::Make<engine::Graphic>(animation, {}, "doors")->Owner();
  animation->_canvasSceneObject = canvas;
  // Made before the doors, so that it lies behind them; the light is made after them and lies on
  // top.
  animation->_backgroundAnimation = MakeRisingStar(canvas);

  auto* portals = engine::Make<PortalsAnimation>(canvas);
  portals->_animateLeftPortal = MakeDoor(portals, true);
  portals->_animateRightPortal = MakeDoor(portals, false);
  portals->_light = engine::Make<DoorLight>(portals);
  portals->OnPortalsClosed.Add(animation, [animation] { animation->OnPortalClosed(); });
  portals->OnPortalsOpening.Add(animation, &NewCardAnimation::ShowBackground);
  portals->OnPortalsOpened.Add(animation, &NewCardAnimation::CloseAnimation);
  animation->_portalsAnimation = portals;
  return animation;
}

NewCardAnimationBuilder& NewCardAnimationBuilder::AddTotalAnimationTime(float time) {
  TotalAnimationTime = time;
  return *this;
}

NewCardAnimationBuilder& NewCardAnimationBuilder::AddActionAfterAnimate(engine::Callback<> action) {
  ActionAfterAnimate = std::move(action);
  return *this;
}

NewCardAnimation* NewCardAnimationBuilder::Build(Template make, engine::Parent parent) const {
  NewCardAnimation* animation = engine::Instantiate(make, parent);
  // The action is copied, so one builder can make several animations.
  animation->Build(TotalAnimationTime, ActionAfterAnimate);
  return animation;
}

void NewCardAnimationAdaptater::Adapt() {
  // The parent is emptied first, or the new animation would be cleared away too.
  extension::runtime::ExtTransform::ClearChilds(_parentOfNewCardAnimation.get());
  _newCardAnimationBuilder.Build(_template, _parentOfNewCardAnimation.get());
}

}  // namespace zolvek::ui::popupCardKeep
