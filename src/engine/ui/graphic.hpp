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
  // While it lives, a grey graphic draws without colours, a fading one weaker, and all of it tinted. Its
  // children keep theirs.
  class GreyLook {
   public:
    GreyLook(Painter& painter, bool grey, float opacity = 1, Color tint = {});
    ~GreyLook();

   private:
    Painter& _painter;
    bool _before;
    float _alphaBefore;
    Color _tintBefore;
  };

  Color _color;
  float _opacity = 1;
  bool _takesTaps = true, _grey = false;
};

// A graphic that can be more or less full: an image, a gauge, a timer.
class FilledGraphic : public Graphic {
 public:
  ~FilledGraphic() override;
  float FillAmount() const { return _amount; }
  void SetFillAmount(float amount);  // 0 to 1

 protected:
  float _amount = 1;
};

}  // namespace engine
