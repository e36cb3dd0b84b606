#pragma once
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::controller {
struct LockTypedSceneMessage;
struct UnlockTypedSceneMessage;
}  // namespace zolvek::ui::controller

namespace zolvek::controller {

// The controller of a scene that can be locked: it is seen while it is open and not locked.
//   class HeaderUIController : public UIController<HeaderUIController, Header, UnlockableUIController> …
class UnlockableUIController : public ui::controller::SimpleUIController {
 public:
  void BuildController() override;
  void Open() override;
  void Close() override;

 protected:
  void AddLinks() override;
  void RemoveLinks() override;
  virtual void OpenScene() = 0;
  virtual void CloseScene() = 0;

 private:
  void LockScene(const ui::controller::LockTypedSceneMessage& message);
  void UnlockScene(const ui::controller::UnlockTypedSceneMessage& message);

  bool _isLocked = false, _isOpen = false;
  engine::Ref<system::MessageHub> _messenger;
};

}  // namespace zolvek::controller
