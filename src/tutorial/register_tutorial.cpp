#include "tutorial/register_tutorial.hpp"

#include "contracts/tutorial/scenes.hpp"
#include "system/scene/registration.hpp"
#include "tutorial/guide/popup_tutorial_speech.hpp"
#include "tutorial/guide/tutorial_hand_overlay.hpp"
#include "tutorial/progress/tutorial_service.hpp"
#include "tutorial/steps/steps.hpp"

namespace AshvarKradel::Tutorial {

using namespace zolvek::controller;
using namespace zolvek::system::scene;

static void AddSteps(engine::SceneObject* holder) {
  TutorialStep* introduction = AddIntroduction(holder);
  AddFirstGame(holder, {introduction});
  AddOverrideFirstGames(holder);
  AddFirstFightCardLvl2(holder);
  AddFirstObtainCardLvl2(holder);
  AddHideAggregats(holder);
}

void RegisterTutorial(Registration& registration) {
  using zolvek::system::tutorial::TutorialController;
  registration.Service<TutorialService>();
  registration.Service<TutorialController>(
      [](TutorialController& controller) { controller._addSteps = AddSteps; });
  for (ContextScenes* context : {&MainMenuContext(), &FightContext()})
    registration.Scenes(
        *context, 0,
        {{TutorialSpeechScene(), BuildTutorialSpeechScene}, {TutorialHandScene(), BuildTutorialHandScene}});
}

}  // namespace AshvarKradel::Tutorial
