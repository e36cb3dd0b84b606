#include "tutorial/tutorial_service.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Tutorial {

void TutorialService::OnInitialize() {
  zolvek::system::Register<ITutorialService, TutorialService>(this);
}

void TutorialController::OnInitialize() {
  zolvek::system::Register<TutorialController>(this);
}

void RegisterTutorial(zolvek::system::scene::Registration& registration) {
  registration.Service<TutorialService>();
  registration.Service<TutorialController>();
}

}  // namespace AshvarKradel::Tutorial
