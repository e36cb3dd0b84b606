#include "tutorial/steps/guided_step.hpp"

#include <algorithm>

#include "contracts/tutorial/scenes.hpp"
#include "engine/ui/pointer.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/screens/show.hpp"
#include "tutorial/guide/popup_tutorial_speech.hpp"
#include "tutorial/guide/tutorial_hand_overlay.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/skill_content.hpp"
#include "ui/cards/views/card_visual.hpp"

namespace AshvarKradel::Tutorial {

using namespace zolvek::controller;
using zolvek::system::Find;
using zolvek::ui::controller::PopupTutorialSpeechServerScenesData;

// ---- scripts

Routine GuidedStep::While(std::function<bool()> holds, Routine script) {
  if (!holds()) co_return;
  engine::RoutineHandle running = StartRoutine(std::move(script));
  engine::Finally stop([&] { running.Stop(); });
  while (running.Running() && holds()) co_await NextFrame();
}

Routine GuidedStep::Lead(Routine script) {
  _leads = true;
  engine::Finally withdraw([self = engine::Ref<GuidedStep>(this)] {
    if (self) self->_leads = false;
    HideSpeech();
    if (Find<TutorialHandOverlayUIController>()) Hand().Hide();
  });
  Routine running = std::move(script);
  co_await running;
}

bool GuidedStep::IsAnotherLeading() const {
  return std::ranges::any_of(Owner()->GetAll<GuidedStep>(),
                             [&](auto* step) { return step != this && step->_leads; });
}

bool GuidedStep::IsIn(const zolvek::system::scene::ContextScenes& context) const {
  return _contextSwitcher->GetCurrentContextScenes() == &context && !_contextSwitcher->IsLoadingANewContext();
}

Routine GuidedStep::WaitForContext() {
  while (_contextSwitcher->IsLoadingANewContext()) co_await NextFrame();
}

// ---- speeches

bool GuidedStep::OpenSpeech::KeepWaiting() {
  auto speech = Find<PopupTutorialSpeechUIController>();
  return !speech || speech->Popup().IsOpen();  // one that has gone with its context was not read to its end
}

engine::Yieldable& GuidedStep::Say(const ServerKey& speech, Subject subject, engine::SceneObject* extension) {
  ClearView();
  auto& data = zolvek::ui::Parameter<PopupTutorialSpeechServerScenesData>();
  data.SetupClickToClose(speech, extension);
  data.Subject = std::move(subject);
  zolvek::ui::ShowScene(TutorialSpeechScene());
  return _openSpeech;
}

Routine GuidedStep::SayDuring(ServerKey speech, Subject subject, Routine gesture) {
  engine::RoutineHandle running = StartRoutine(std::move(gesture));
  engine::Finally stop([&] { running.Stop(); });
  co_await Say(speech, subject);
  Hand().Hide();
}

void GuidedStep::Prompt(const ServerKey& speech, Subject subject) {
  auto& data = zolvek::ui::Parameter<PopupTutorialSpeechServerScenesData>();
  data.SetupCloseByCode(speech);
  data.Subject = std::move(subject);
  zolvek::ui::ShowScene(TutorialSpeechScene());
}

void GuidedStep::HideSpeech() {
  if (auto speech = Find<PopupTutorialSpeechUIController>()) speech->Close();
}

engine::Image& GuidedStep::InputCatcher() {
  return *zolvek::system::Get<PopupTutorialSpeechUIController>()->Popup().InputCatcher();
}

// ---- the hand

HandHelper& GuidedStep::Hand() {
  return zolvek::system::Get<TutorialHandOverlayUIController>()->HandOverlay().Hand();
}

bool GuidedStep::IsCovered(const engine::SceneObject& control) {
  engine::SceneObject* tapped = engine::FindTapped(control.LocalToWorld()(control.LocalRect().Center()));
  return tapped && tapped->OwnScene() != control.OwnScene();
}

// On a wide button beside its words.
void GuidedStep::TapOn(engine::SceneObject* object) {
  engine::Vector2 size = object->Size();
  Hand().AnimateClickAtPosition({object, {std::max(0.f, size.x / 2 - size.y * 0.7f), 0}}, 0.5f, 1, true);
}

// From so near that all of the hand is in the window, also beside a zoomed card.
void GuidedStep::PointAtSkill(const CardVisual& card, int line, float duration, float durationBetweenLoops) {
  auto* skill = card.GetSkill(line);
  if (!skill || !skill->Skill().IsShown || !skill->Owner()->IsActiveInTree()) return Hand().Hide();
  engine::Vector2 point = LeftMiddleOf(*skill->Owner());
  Hand().SetRightPointer();
  Hand().AnimateMoveLinear(point - engine::Vector2{30, 0}, point,
                           {duration, 0.5f, 0.5f, durationBetweenLoops, true});
}

// From above, as the player's fighter stands at the window's edge.
void GuidedStep::PointAtSword(const CardVisual& card) {
  engine::SceneObject* amount = card.FightAmount()->AmountField()->Owner();
  Hand().SetBottomPointer();
  Hand().AnimateMoveLinear({amount, {0, 130}}, {amount, {0, 30}}, {0.5f, 0.5f, 0.5f, 1, true});
}

engine::Vector2 GuidedStep::LeftMiddleOf(const engine::SceneObject& object) {
  engine::Rect rect = object.LocalRect();
  return object.LocalToWorld()({rect.x, rect.Center().y});
}

Routine GuidedStep::Sweep(HandHelper::Spot from, HandHelper::Spot to, float duration) {
  for (;; std::swap(from, to)) {
    engine::RoutineHandle move = Hand().AnimateMoveLinear(from, to, {duration, 0.5f, 0.5f});
    co_await move;
  }
}

}  // namespace AshvarKradel::Tutorial
