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

 protected:
  Color _color;
  bool _takesTaps = true;
};

}  // namespace engine
