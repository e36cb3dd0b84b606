#pragma once
#include "skin/controls/form.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui {

// The view of a page with a form. The form grows into place, and the phone's back key does what the back
// button does.
class FormPage : public BaseCanvas {
 public:
  // for the scene
  skin::Form AddForm();
  engine::Button* AddBackButton(const skin::Words& title = {});

  void Open() override;
  void Close() override;

 protected:
  void AnimateForms();

 private:
  std::vector<engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut>> _animations;
  engine::Ref<engine::Button> _backButton;
  system::input::BackKeyHold _backKey;
};

}  // namespace zolvek::ui
