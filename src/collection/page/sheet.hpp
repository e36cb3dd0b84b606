#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace zolvek::ui::collection::card {

// Felt that slides in, in place of the grid. The buttons above it stay within reach, and the back key closes
// it.
class Sheet : public popup::PopupBase {
 public:
  // For scenes: makes it the sheet of its own object, closed. The widgets go into what it gives.
  engine::SceneObject* AddFelt(engine::SceneObject* covered);

  void Open() override;  // builds it first
  void Close() override;
  bool IsOpen() const { return _isOpen; }
  void ToggleFilterUI() { _isOpen ? Close() : Open(); }

 private:
  engine::Routine SlideIn();

  engine::Ref<engine::CanvasGroup> _felt;
  engine::Ref<engine::SceneObject> _covered;
  system::input::BackKeyHold _backKey;
  engine::RoutineHandle _sliding;
  bool _isOpen = false;
};

}  // namespace zolvek::ui::collection::card
