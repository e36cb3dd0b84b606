#include "login/authentication_controller.hpp"

#include "engine/object/scene.hpp"
#include "login/background.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/typed_scene.hpp"

using zolvek::system::scene::TypedScene;

void AuthenticationController::OnCreate() {
  _scenePreparer->OnPreparationCanBegin.Add(this, &AuthenticationController::OnPreparation);
  _scenePreparer->OnAllScenesReadyToStart.Add(this, &AuthenticationController::OnReady);
}

void AuthenticationController::OnDestroy() {
  zolvek::system::Unregister<AuthenticationController>(this);
}

void AuthenticationController::OnPreparation() {
  _scenePreparer->OnPreparationCanBegin.Remove(this, &AuthenticationController::OnPreparation);
  StartRoutine(Prepare());
}

engine::Routine AuthenticationController::Prepare() {
  co_await engine::NextFrame();
  zolvek::system::Register<AuthenticationController>(this);
  _scenePreparer->MarkSceneAsReady();
}

void AuthenticationController::OnReady() {
  _scenePreparer->OnAllScenesReadyToStart.Remove(this, &AuthenticationController::OnReady);
  _sceneSwitchEventMessenger =
      zolvek::system::Get<zolvek::system::scene::messenger::ISceneSwitchEventMessenger>();
  _reconnectionService = zolvek::system::Get<AshvarKradel::Networking::gateway::IReconnectionService>();
  _sceneSwitchEventMessenger->SendDisplaySceneSwitchEvent(*_authenticationBackgroundScene);
  _reconnectionService->SetIsActivated(false);
}

TypedScene& AuthenticationScene() {
  return zolvek::system::scene::SceneAt("login/authentication");
}

void BuildAuthenticationScene(engine::SceneBuilder& scene) {
  engine::SceneObject* root = scene.Add("authentication");
  auto* preparer = root->Add<zolvek::system::scene::ScenePreparer>();
  auto* controller = root->Add<AuthenticationController>();
  controller->_scenePreparer = preparer;
  controller->_authenticationBackgroundScene = &zolvek::controller::AuthenticationBackgroundScene();
}
