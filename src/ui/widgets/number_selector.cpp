#include "ui/widgets/number_selector.hpp"

#include <algorithm>

namespace zolvek::ui::generic {

void NumberSelector::SetValue(int value) {
  Show(std::max(std::min(value, _rangeValue.Max), _rangeValue.Min));
}

void NumberSelector::IncreaseValue() {
  Show(std::min<int64_t>(int64_t(_value) + _increment, _rangeValue.Max));
}

void NumberSelector::DecreaseValue() {
  Show(std::max<int64_t>(int64_t(_value) - _increment, _rangeValue.Min));
}

void NumberSelector::SetMaxTo(int newMax) {
  _rangeValue.Max = newMax;
  Show(std::min(_value, newMax));
}

void NumberSelector::SetMinTo(int newMin) {
  _rangeValue.Min = newMin;
  Show(std::max(_value, newMin));
}

void NumberSelector::Show(int64_t value) {
  _value = int(value);
  _textValue->SetText(std::to_string(_value));
}

}  // namespace zolvek::ui::generic
