/*
 * Runs the tutorial steps found under the controller's object. StartTutorial leads to Initialize,
 * whose routine prepares the steps, waits for the tutorial system and starts those with something
 * left to do. A finished step reports through its event to OnStepDone. The steps reach the system
 * through their controller, so their progress calls work only once both are set.
 */
#include "tutorial/progress/tutorial_controller.hpp"

#include <algorithm>

#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "tutorial/progress/tutorial_service.hpp"

namespace zolvek::system::tutorial {

// ---- a step

int32_t TutorialStep::GetTargetObjective(const std::string& objectiveSlug) const {
  return Controller->System->GetObjective(objectiveSlug);
}

int32_t TutorialStep::GetProgress(const std::string& objectiveSlug) const {
  return Controller->System->GetProgress(objectiveSlug);
}

bool TutorialStep::IsObjectiveCompleted(const std::string& objectiveSlug) const {
  return Controller->System->IsCompleted(objectiveSlug);
}

bool TutorialStep::AddProgress(const std::string& objectiveSlug, int32_t value) {
  bool firstTimeCompleted = false;
  return AddProgress(objectiveSlug, firstTimeCompleted, value);
}

bool TutorialStep::AddProgress(const std::string& objectiveSlug, bool& firstTimeCompleted, int32_t value) {
  return Controller->System->AddProgress(objectiveSlug, value, firstTimeCompleted);
}

// ---- all of them

void TutorialController::OnCreate() {
  if (_addSteps) _addSteps(Owner()->AddChild("tutorial steps"));
  for (TutorialStep* step : Steps()) step->OnCompleted.Add(this, &TutorialController::OnStepDone);
}

std::vector<TutorialStep*> TutorialController::Steps() const {
  return Owner()->GetAll<TutorialStep>();
}

// True without any steps, so an empty tutorial never counts as running.
bool TutorialController::IsCompleted() const {
  return std::ranges::all_of(Steps(), &TutorialStep::IsCompleted);
}

void TutorialController::StartTutorial() {
  auto& loaded = system::Get<scene::ISceneSwitcherSystem>()->OnNewContextLoaded();
  // Removed first, so that starting again does not leave two listeners.
  loaded.Remove(this, &TutorialController::OnContextLoaded);
  loaded.Add(this, &TutorialController::OnContextLoaded);
  Initialize(system::Get<AshvarKradel::Tutorial::ITutorialService>()->TutorialSystem());
}

// Stopping first ends a routine that still waits for the earlier system; otherwise both would
// start the steps.
void TutorialController::Initialize(TutorialSystem& tutorialSystem) {
  Stop();
  System = &tutorialSystem;
  StartRoutine(RoutineInitialize());
}

engine::Routine TutorialController::RoutineInitialize() {
  for (TutorialStep* step : Steps()) {
    step->Controller = this;
    step->OnTutorialInitialize();
  }
  while (!System->IsSystemReady()) co_await engine::NextFrame();
  // Asked only now, because a step's answer may depend on progress that the system has just
  // loaded.
  Running = !IsCompleted();
  for (TutorialStep* step : Steps())
    if (!step->IsCompleted()) step->OnTutorialStart();
  Initialized = true;
}

void TutorialController::Stop() {
  StopRoutines();
  Running = false;
  for (TutorialStep* step : Steps()) step->OnTutorialStop();
}

// The step must already count as completed when it reports, since all steps are asked again here.
// Running is cleared before the event, so listeners find the tutorial ended.
void TutorialController::OnStepDone(TutorialStep& step) {
  OnStepCompleted(step);
  if (!IsCompleted()) return;
  Running = false;
  OnCompleted(*this);
}

// Whoever logs in next may be somebody else, and have no tutorial at all.
void TutorialController::OnContextLoaded(scene::ContextScenes& context) {
  if (&context == &scene::LoginContext() || &context == &scene::ConnectionProblemContext()) Stop();
}

}  // namespace zolvek::system::tutorial
