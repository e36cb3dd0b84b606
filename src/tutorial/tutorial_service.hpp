#pragma once
#include "contracts/tutorial/i_tutorial_starter.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace zolvek::system::scene {
class Registration;
}

namespace AshvarKradel::Tutorial {

// How far the player has come in the tutorial.
class TutorialSystem : public engine::Object {};

struct ITutorialService {
  virtual ~ITutorialService() = default;
  virtual Tutorial::TutorialSystem& TutorialSystem() = 0;
};

class TutorialService : public engine::Component, public IService, public ITutorialService {
 public:
  Tutorial::TutorialSystem& TutorialSystem() override { return _tutorialSystem; }

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}

 private:
  Tutorial::TutorialSystem _tutorialSystem;
};

// Leads new players, once the servers have switched the tutorial on. It has no steps yet.
class TutorialController : public engine::Component, public IService, public ITutorialStarter {
 public:
  void StartTutorial() override;
  void Initialize(TutorialSystem& tutorialSystem) { _tutorialSystem = &tutorialSystem; }
  bool IsInitialized() const { return bool(_tutorialSystem); }

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}

 private:
  engine::Ref<TutorialSystem> _tutorialSystem;
};

void RegisterTutorial(zolvek::system::scene::Registration& registration);

}  // namespace AshvarKradel::Tutorial
