#pragma once
#include "tutorial/progress/tutorial_controller.hpp"

// The lessons, one file each.
namespace AshvarKradel::Tutorial {

using zolvek::system::tutorial::TutorialStep;

TutorialStep* AddIntroduction(engine::SceneObject* holder);
void AddFirstGame(engine::SceneObject* holder, std::vector<engine::Ref<TutorialStep>> requiredBefore);
void AddOverrideFirstGames(engine::SceneObject* holder);
void AddFirstFightCardLvl2(engine::SceneObject* holder);
void AddFirstObtainCardLvl2(engine::SceneObject* holder);
void AddHideAggregats(engine::SceneObject* holder);

}  // namespace AshvarKradel::Tutorial
