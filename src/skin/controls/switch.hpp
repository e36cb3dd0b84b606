#pragma once
#include "engine/controls/button.hpp"
#include "skin/blocks/label.hpp"
#include "skin/names.hpp"

namespace skin {

// A knob in a well that is brass while it is on. It only shows: whoever hears its button sets it.
class SwitchFace final : public engine::Graphic {
 public:
  bool IsOn() const { return _on; }
  void SetOn(bool on);
  void OnFirstFrame() override { _seen = true; }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  friend struct Switch MakeSwitch(Parent, const Place&);
  Glide* _knob = nullptr;
  Text* _word = nullptr;
  bool _on = false, _seen = false;
};

// 190 x 76.
struct Switch {
  engine::Button* button;
  SwitchFace* face;
  Text* text;  // beside the knob: "Oui", "Non"
};
Switch MakeSwitch(Parent parent, const Place& place);

}  // namespace skin
