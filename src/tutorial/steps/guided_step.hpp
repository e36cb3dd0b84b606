#pragma once
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"
#include "tutorial/guide/hand_helper.hpp"
#include "tutorial/guide/spotlight.hpp"
#include "tutorial/steps/steps.hpp"

namespace zolvek::ui::card {
class CardVisual;
}

namespace AshvarKradel::Tutorial {

using engine::NextFrame;
using engine::Routine;
using zolvek::ui::card::CardVisual;
using zolvek::ui::popup::Subject;

// What all scripts are written with: the guide's words, her hand, and an end wherever the player goes.
class GuidedStep : public TutorialStep {
 public:
  void OnTutorialStart() override { StartRoutine(RoutineMainFlow()); }

 protected:
  static constexpr int kFirstSkillLine = 2, kSecondSkillLine = 1;  // lines are filled from the last one

  virtual Routine RoutineMainFlow() = 0;

  // ---- scripts
  Routine While(std::function<bool()> holds, Routine script);  // cuts it short when that is no longer so
  Routine Lead(Routine script);  // speech and hand are its own, and gone however it ends
  bool IsAnotherLeading() const;
  bool IsIn(const zolvek::system::scene::ContextScenes& context) const;  // and no other is loading
  Routine WaitForContext();                                              // until none is loading

  // ---- speeches
  virtual void ClearView() {}  // before she speaks
  // Wait for it to be closed.
  engine::Yieldable& Say(const ServerKey& speech, Subject subject = {},
                         engine::SceneObject* extension = nullptr);
  Routine SayDuring(ServerKey speech, Subject subject, Routine gesture);
  static void Prompt(const ServerKey& speech,
                     Subject subject);  // stays until it is hidden; touches go through
  static void HideSpeech();
  static engine::Image& InputCatcher();

  // ---- the hand
  static HandHelper& Hand();
  static bool IsCovered(const engine::SceneObject& control);  // by another screen
  static void TapOn(engine::SceneObject* object);
  static void PointAtSkill(const CardVisual& card, int line, float duration, float durationBetweenLoops);
  static void PointAtSword(const CardVisual& card);
  static engine::Vector2 LeftMiddleOf(const engine::SceneObject& object);
  static Routine Sweep(HandHelper::Spot from, HandHelper::Spot to,
                       float duration);  // there and back, for ever

  Uses<zolvek::system::scene::ISceneSwitcherSystem> _contextSwitcher;

 private:
  struct OpenSpeech : engine::Yieldable {
    bool KeepWaiting() override;
  };

  OpenSpeech _openSpeech;
  bool _leads = false;
};

}  // namespace AshvarKradel::Tutorial
