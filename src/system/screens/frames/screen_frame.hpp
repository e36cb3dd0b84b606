#pragma once
#include "engine/controls/button.hpp"
#include "engine/ui/text.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/names.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui {

// What a screen has around its contents: its ways out, the back key, and how it comes and goes. It stands on
// the canvas object, where BaseCanvas opens and closes it.
class ScreenFrame : public engine::Component {
 public:
  // ---- for the scene to use or change
  engine::Callback<> _onLeave;    // of back button, cross and dim; at first it clicks and closes the screen
  engine::Callback<> _onBackKey;  // in place of pressing a button
  bool _closesWithTabs = false;   // when a tab of the footer is pressed
  bool _dimLeaves = false;
  engine::Ref<engine::Text> _title;
  engine::Ref<engine::Button> _leaveButton;  // the back button or the cross
  engine::Ref<engine::SceneObject> _sheet;   // what moves: a popup's paper, all of a page but its ground

  // The back key presses the first of these that is shown; without any it does nothing.
  void BackKeyPresses(engine::Button* button) { _backKeyButtons.push_back(button); }
  void ShowBackButton(bool shown);
  void ActAsTab(bool acts = true);  // no back button, and the back key leads to the home tab
  engine::Button* AddCross();       // top right

  // ---- a second opening or closing does nothing
  void Open();
  void Close();  // it takes no more keys or taps, and is gone a moment later
  bool IsOpen() const { return _isOpen; }
  void Leave() { _onLeave(); }
  void Animate();  // the way in, of an open one

  static size_t OpenCount();  // the tab that is shown, and all that lies over it

  ScreenFrame();
  void OnDisable() override;

 private:
  friend class FrameBuilder;
  using Motion = extension::runtime::ui::animate::AnimateBaseInOut;

  void ClickAndHide();
  void Hide();
  void OnTabPressed(const controller::SwitchMenuMessage&) { Hide(); }
  void GoHome();
  void LetGo();
  void OnBackKey();
  void HandleBackKey();
  float SlideDistance() const;
  engine::Routine SlideIn(float from);
  engine::Routine FadeOut();

  system::scene::TypedScene* _scene = nullptr;  // none: it lies within another screen
  int _tab = -1;                                // its place in the footer
  bool _slides = false;
  engine::Ref<engine::SceneObject> _titleBar, _veil;
  std::vector<engine::Ref<Motion>> _motions;
  std::vector<engine::Ref<engine::Button>> _backKeyButtons;

  bool _isOpen = false;
  system::input::BackKeyHold _backKey;
  engine::RoutineHandle _sliding, _fading;
};

}  // namespace zolvek::ui
