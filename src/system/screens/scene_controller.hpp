#pragma once
#include <vector>

#include "engine/object/asset.hpp"

namespace zolvek::system::scene {
class TypedScene;
namespace messenger {
struct ISceneSwitchEventMessenger;
}
}  // namespace zolvek::system::scene

namespace zolvek::ui::controller {

using Scenes = std::vector<system::scene::TypedScene*>;

// The base of the assets through which screens hand data to each other: one writes it, then asks for the
// screen that reads it.
class ServerSceneParameter : public engine::Asset {};

// One transition from a screen to others.
struct SceneController {
  Scenes SceneToBuild, SceneToOpen, SceneToClose;

  void ExecuteActions(system::scene::messenger::ISceneSwitchEventMessenger& iSceneEvent) const;
  void BuildScene(system::scene::messenger::ISceneSwitchEventMessenger& iSceneEvent) const;
  void DisplayScenes(system::scene::messenger::ISceneSwitchEventMessenger& iSceneEvent) const;
  void HideScenes(system::scene::messenger::ISceneSwitchEventMessenger& iSceneEvent) const;
};

}  // namespace zolvek::ui::controller
