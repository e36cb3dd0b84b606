#pragma once
#include "engine/object/component.hpp"

namespace engine {

// What holds for an object and all below it.
class CanvasGroup : public Component {
 public:
  ~CanvasGroup() override;
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { Change(_alpha, alpha); }
  bool IsGrey() const { return _grey; }
  void SetGrey(bool grey) { Change(_grey, grey); }
  bool TakesTaps() const { return _takesTaps; }
  void SetTakesTaps(bool takes) { _takesTaps = takes; }

  void OnBeginDraw(Painter& painter) override;

 private:
  float _alpha = 1;
  bool _grey = false, _takesTaps = true;
};

}  // namespace engine
