#pragma once
#include <string>
#include <vector>

#include "engine/object/object.hpp"
#include "system/names.hpp"

namespace zolvek::ui::controller {

class OrchestratorTypedScene;

// Hides a scene whatever else opens it, until it is unlocked again.
struct LockTypedSceneMessage {
  const OrchestratorTypedScene* Sender;
  system::scene::TypedScene* Content;
};
struct UnlockTypedSceneMessage {
  const OrchestratorTypedScene* Sender;
  system::scene::TypedScene* Content;
};

// One of the pages between which the orchestrator switches.
struct SwitchableTypedScene {
  system::scene::TypedScene* TypedScene = nullptr;
  bool ShouldUnlockScene = false;  // whether the optional scenes are seen beside it

  bool operator==(const SwitchableTypedScene&) const = default;
  std::string ToString() const;
};

// Shows one page of several and hides the others.
class OrchestratorTypedScene {
 public:
  // set in the scene
  std::vector<system::scene::TypedScene*> _unlockableTypedScenes;  // the optional ones
  std::vector<SwitchableTypedScene> _mainTypedScenes;              // by page number

  void Initialize(system::scene::messenger::ISceneSwitchEventMessenger* sceneSwitchEventMessenger,
                  system::MessageHub* messenger);
  void BuildSceneIndex(int index) const;
  void DisplayOneAndHideOther(int index) const;
  void HideAllController() const;
  void BuildAllController() const;
  void DisplayAllController() const;
  void ShowOptionalTypedScenes() const;
  void HideOptionalTypedScenes() const;

 private:
  engine::Ref<system::scene::messenger::ISceneSwitchEventMessenger> _sceneSwitchEventMessenger;
  engine::Ref<system::MessageHub> _messenger;
};

}  // namespace zolvek::ui::controller
