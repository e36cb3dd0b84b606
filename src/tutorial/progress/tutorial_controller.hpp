#pragma once
#include "contracts/tutorial/i_tutorial_starter.hpp"
#include "data/service.hpp"
#include "system/names.hpp"
#include "tutorial/progress/tutorial_system.hpp"

namespace zolvek::system::tutorial {

class TutorialController;

// One lesson. All run side by side, and each knows by itself whether it has anything left to do.
class TutorialStep : public engine::Component {
 public:
  engine::Ref<TutorialController> Controller;
  engine::Event<TutorialStep&> OnCompleted;

  virtual bool IsCompleted() const = 0;
  virtual void OnTutorialInitialize() {}  // the system may not be ready yet
  virtual void OnTutorialStart() = 0;     // unless it is completed
  virtual void OnTutorialStop() { StopRoutines(); }

  int32_t GetTargetObjective(const std::string& objectiveSlug) const;
  int32_t GetProgress(const std::string& objectiveSlug) const;
  bool IsObjectiveCompleted(const std::string& objectiveSlug) const;
  bool AddProgress(const std::string& objectiveSlug, int32_t value);
  bool AddProgress(const std::string& objectiveSlug, bool& firstTimeCompleted, int32_t value);
  void Complete() { OnCompleted(*this); }
};

// Starts the steps under its object, once the servers have switched the tutorial on, and stops them when the
// player is gone.
class TutorialController
    : public AshvarKradel::Service<TutorialController, AshvarKradel::Tutorial::ITutorialStarter> {
 public:
  std::function<void(engine::SceneObject*)> _addSteps;  // set at the registration

  bool Initialized = false, Running = false;
  engine::Ref<TutorialSystem> System;
  engine::Event<TutorialStep&> OnStepCompleted;
  engine::Event<TutorialController&> OnCompleted;

  void StartTutorial() override;
  void Initialize(TutorialSystem& tutorialSystem);
  void Stop();
  std::vector<TutorialStep*> Steps() const;  // the active ones
  bool IsCompleted() const;

  void OnCreate() override;

 private:
  engine::Routine RoutineInitialize();
  void OnStepDone(TutorialStep& step);
  void OnContextLoaded(scene::ContextScenes& context);
  void ForgetPlayer() override { Stop(); }
};

}  // namespace zolvek::system::tutorial
