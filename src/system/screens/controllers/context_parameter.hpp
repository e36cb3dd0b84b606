#pragma once
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::controller {

// The screens that a context begins with.
struct TypedSceneListerBuildDisplayHide {
  Scenes _sceneToBuild, _sceneToDisplay, _sceneToHide;

  void ExecuteAllAction(SceneMessenger& messenger) const;
  static void BuildAllController(const Scenes& scenes, SceneMessenger& messenger);
  static void DisplayAllController(const Scenes& scenes, SceneMessenger& messenger);
  static void HideAllController(const Scenes& scenes, SceneMessenger& messenger);
  static void DisplayOneAndHideOther(const Scenes& scenes, SceneMessenger& messenger, int index);
};

class BaseContextControllerParameter : public engine::Asset {
 public:
  TypedSceneListerBuildDisplayHide _defaultScenesListers;
  virtual void ExecuteAllAction(SceneMessenger& messenger);
};

// What the fight's context is told.
class GameContextControllerParameter : public BaseContextControllerParameter {};

// What the main menu's is told. Whoever leads to the menu says why.
class StartupContextControllerParameter : public BaseContextControllerParameter {
 public:
  enum class Context { DEFAULT = 1, END_GAME_PREVIEW = 2, END_SURVIVAL_GAME_PREVIEW = 3 };
  Context CurrentContext = Context::DEFAULT;
  TypedSceneListerBuildDisplayHide _endFightAction, _endSurvivalFightAction;

  void ExecuteAllAction(SceneMessenger& messenger) override;
};

// Whether the main menu is there, and the screens that follow a match are through.
bool IsInMenu();

}  // namespace zolvek::ui::controller
