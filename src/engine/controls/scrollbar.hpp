#pragma once
#include "engine/controls/slider.hpp"

namespace engine {

// A slider from 0 to 1 whose handle shows how much of the whole is seen.
class Scrollbar : public Slider {
 public:
  ~Scrollbar() override;
  float HandleSize() const { return _handleSize; }
  void SetHandleSize(float part);  // of the track, 0 to 1

 protected:
  void Show() override;
  float HandlePart() const override { return _handleSize; }

 private:
  float _handleSize = 0.2f;
};

}  // namespace engine
