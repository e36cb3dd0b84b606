#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"

namespace zolvek::kradel::extension {

// What a button does, for buttons that are built and selected by code.
class KradelButton : public engine::Component {
 public:
  engine::Event<>& ClickEvent() { return _actionWhenClicked; }
  virtual void Build() {}
  virtual void Selected();
  void PlayClickSound();

 private:
  engine::Event<> _actionWhenClicked;
};

}  // namespace zolvek::kradel::extension

// Tells of the finger on a graphic, without the look of a button.
class ButtonCallback : public engine::Component {
 public:
  bool Interactable = true;
  engine::Event<> _onClick, _onPressed, _onReleased;  // set in the scene

  void PlayClickSound();

  void OnClick(const engine::PointerEvent&) override;
  void OnPress(const engine::PointerEvent&) override;
  void OnRelease(const engine::PointerEvent&) override;
};
