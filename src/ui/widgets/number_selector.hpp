#pragma once
#include "engine/ui/text.hpp"
#include "extension/curves/ranges.hpp"

namespace zolvek::ui::generic {

// The number of a stepper.
class NumberSelector {
 public:
  // set in the scene
  engine::Ref<engine::Text> _textValue;
  extension::runtime::range::IntRange _rangeValue{1, 50};
  int _increment = 1;

  extension::runtime::range::IntRange LimitRange() const { return _rangeValue; }
  int Value() const { return _value; }
  void SetValue(int value);  // within the range
  void IncreaseValue();
  void DecreaseValue();
  void SetMaxTo(int newMax);
  void SetMinTo(int newMin);

 private:
  void Show(int64_t value);
  int _value = 1;
};

}  // namespace zolvek::ui::generic
