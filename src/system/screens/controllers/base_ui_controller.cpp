/*
 * Connects one controller to the scene requests that the messenger sends to its listeners.
 * OnInitialize subscribes, hides the view and maps the controller, OnStart fetches services and
 * then adds links, and OnDispose takes these steps back. Requests for other scenes are ignored.
 */
#include "system/screens/controllers/base_ui_controller.hpp"

#include "system/registry/registry.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::controller {

using system::scene::TypedScene;
using system::scene::messenger::ISceneSwitchEventMessenger;

void BaseUIController::OnNewSceneDisplay(TypedScene& sceneSwitch) {
  // Scenes are compared by address, not by path, which relies on one shared object per scene.
  if (&sceneSwitch == _scene) Open();
}

void BaseUIController::OnBuildSceneDisplay(TypedScene& sceneSwitch) {
  if (&sceneSwitch == _scene) BuildUi();
}

void BaseUIController::OnNewSceneHide(TypedScene& sceneSwitch) {
  if (&sceneSwitch == _scene) Close();
}

void BaseUIController::OnInitialize() {
  _sceneSwitchEventMessenger = system::Get<ISceneSwitchEventMessenger>();
  _sceneSwitchEventMessenger->SubscribeToSwitchEvent(this);
  Close();
  Map();
}

void BaseUIController::OnStart() {
  BuildController();
  AddLinks();
}

void BaseUIController::OnDispose() {
  // Without a messenger, OnInitialize never got as far as subscribing or mapping, so there is
  // nothing to undo.
  if (!_sceneSwitchEventMessenger) return;
  _sceneSwitchEventMessenger->UnsubscribeToSwitchEvent(this);
  UnMap();
  RemoveLinks();
}

void SimpleUIController::BuildController() {
  // OnInitialize normally has set this already; the fetch serves a controller that reaches its
  // start without it.
  if (!_sceneSwitchEventMessenger) _sceneSwitchEventMessenger = system::Get<ISceneSwitchEventMessenger>();
}

void SimpleUIController::Open() {
  if (_baseCanvas) _baseCanvas->Open();
}

void SimpleUIController::Close() {
  if (_baseCanvas) _baseCanvas->Close();
}

}  // namespace zolvek::ui::controller
