/*
 * Keeps apart whether a screen is wanted open and whether it is locked, and shows it only when it
 * is open and unlocked. Open and Close record the wish, lock and unlock messages change the other
 * flag, and both lead to OpenScene or CloseScene.
 */
#include "system/screens/controllers/unlockable_ui_controller.hpp"

#include "system/registry/message_hub.hpp"
#include "system/screens/orchestrator_typed_scene.hpp"

namespace zolvek::controller {

using ui::controller::LockTypedSceneMessage;
using ui::controller::UnlockTypedSceneMessage;

void UnlockableUIController::BuildController() {
  SimpleUIController::BuildController();
  // OnStart calls this before AddLinks, which needs the hub.
  _messenger = system::Get<system::MessageHub>();
}

void UnlockableUIController::AddLinks() {
  _messenger->Subscribe<LockTypedSceneMessage>(this, &UnlockableUIController::LockScene);
  _messenger->Subscribe<UnlockTypedSceneMessage>(this, &UnlockableUIController::UnlockScene);
}

void UnlockableUIController::RemoveLinks() {
  // A controller disposed before its start has no hub and no links.
  if (!_messenger) return;
  _messenger->Unsubscribe<LockTypedSceneMessage>(this, &UnlockableUIController::LockScene);
  _messenger->Unsubscribe<UnlockTypedSceneMessage>(this, &UnlockableUIController::UnlockScene);
}

void UnlockableUIController::Open() {
  _isOpen = true;
  // While locked, the wish is only remembered: after lock, open, unlock, the scene opens at the
  // unlock.
  if (!_isLocked) OpenScene();
}

void UnlockableUIController::Close() {
  _isOpen = false;
  // This runs even if the scene was locked or never opened, so CloseScene must bear repeated
  // calls.
  CloseScene();
}

void UnlockableUIController::LockScene(const LockTypedSceneMessage& message) {
  // Locks are not counted: two locks in a row are undone by one unlock.
  if (message.Content != _scene || _isLocked) return;
  _isLocked = true;
  if (_isOpen) CloseScene();
}

void UnlockableUIController::UnlockScene(const UnlockTypedSceneMessage& message) {
  if (message.Content != _scene || !_isLocked) return;
  _isLocked = false;
  if (_isOpen) OpenScene();
}

}  // namespace zolvek::controller
