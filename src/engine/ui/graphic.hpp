#pragma once
#include "engine/base/color.hpp"
#include "engine/object/component.hpp"

namespace engine {

// Something that can be seen and tapped. On its own it shows nothing and only catches taps.
class Graphic : public Component {
 public:
  ~Graphic() override;
  Color GetColor() const { return _color; }
  void SetColor(Color color) { Change(_color, color); }
  bool TakesTaps() const { return _takesTaps; }
  void SetTakesTaps(bool takes) { _takesTaps = takes; }
  virtual bool TakesTapAt(Vector2 /*position*/) { return _takesTaps; }  // canvas units, within its rectangle
  bool IsGrey() const { return _grey; }
  void SetGrey(bool grey) { Change(_grey, grey); }
  void SetOpacity(float opacity) { Change(_opacity, opacity); }  // beside the colour's own, for fading in

 protected:
  // While it lives, a grey graphic draws without colours, a fading one weaker. Its children keep theirs.
  class GreyLook {
   public:
    GreyLook(Painter& painter, bool grey, float opacity = 1);
    ~GreyLook();

   private:
    Painter& _painter;
    bool _before;
    float _alphaBefore;
  };

  Color _color;
  float _opacity = 1;
  bool _takesTaps = true, _grey = false;
};

}  // namespace engine
