#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/graphic.hpp"

namespace skin {

// A wide strip of the cards' country with round corners, for the head of a panel. It takes no taps.
class Panorama final : public engine::Graphic {
 public:
  Panorama() { _takesTaps = false; }
  // The mood is one of the portraits' eight, and each number has hills of its own.
  void Show(int mood, int number);
  void SetShaded(bool shaded) { Change(_shaded, shaded); }  // at the left, where words stand on it
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  int _mood = 1, _number = 0;
  bool _shaded = true;
};

}  // namespace skin
