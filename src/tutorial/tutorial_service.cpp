#include "tutorial/tutorial_service.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Tutorial {

void TutorialService::OnInitialize() {
  zolvek::system::Register<ITutorialService, TutorialService>(this);
}

void TutorialController::OnInitialize() {
  zolvek::system::Register<ITutorialStarter, TutorialController>(this);
}

void TutorialController::StartTutorial() {
  Initialize(zolvek::system::Get<ITutorialService>()->TutorialSystem());
}

void RegisterTutorial(zolvek::system::scene::Registration& registration) {
  registration.Service<TutorialService>();
  registration.Service<TutorialController>();
}

}  // namespace AshvarKradel::Tutorial
