#pragma once
#include <vector>

#include "engine/object/asset.hpp"
#include "system/names.hpp"

namespace zolvek::ui::controller {

using Scenes = std::vector<system::scene::TypedScene*>;
using SceneMessenger = system::scene::messenger::ISceneSwitchEventMessenger;

// The same request for each scene. The log shows the words, if any, and the scene's name.
void RequestForEach(const Scenes& scenes, SceneMessenger& messenger,
                    void (SceneMessenger::*request)(system::scene::TypedScene&), const char* words);

// The base of the assets through which screens hand data to each other: one writes it, then asks for the
// screen that reads it.
class ServerSceneParameter : public engine::Asset {};

// One transition from a screen to others.
struct SceneController {
  Scenes SceneToBuild, SceneToOpen, SceneToClose;

  static SceneController ToShow(system::scene::TypedScene& scene) { return {{&scene}, {&scene}, {}}; }

  static SceneController ToHide(system::scene::TypedScene& scene) { return {{}, {}, {&scene}}; }

  void ExecuteActions(SceneMessenger& iSceneEvent) const;
  void BuildScene(SceneMessenger& iSceneEvent) const;
  void DisplayScenes(SceneMessenger& iSceneEvent) const;
  void HideScenes(SceneMessenger& iSceneEvent) const;
};

}  // namespace zolvek::ui::controller
