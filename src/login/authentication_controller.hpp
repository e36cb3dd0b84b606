#pragma once
#include "engine/object/component.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/scene_preparer.hpp"

namespace engine {
class SceneBuilder;
}
namespace AshvarKradel::Networking::gateway {
struct IReconnectionService;
}

// Leads the player through the log-in.
class AuthenticationController : public engine::Component {
 public:
  // set in the scene
  engine::Ref<zolvek::system::scene::ScenePreparer> _scenePreparer;
  zolvek::system::scene::TypedScene* _authenticationBackgroundScene = nullptr;

  void OnCreate() override;
  void OnDestroy() override;

 private:
  void OnPreparation();
  engine::Routine Prepare();
  void OnReady();

  engine::Ref<zolvek::system::scene::messenger::ISceneSwitchEventMessenger> _sceneSwitchEventMessenger;
  engine::Ref<AshvarKradel::Networking::gateway::IReconnectionService> _reconnectionService;
};

zolvek::system::scene::TypedScene& AuthenticationScene();
void BuildAuthenticationScene(engine::SceneBuilder& scene);
