#pragma once
#include <string>

// Marks for tools that show fields: between which bounds a curve is drawn. A bound is a value or the name of
// the field that holds it.
namespace zolvek::tools::propertyAttribute {

namespace animationCurve {
struct CurveAttribute {
  float XMaxValue = 0, XMinValue = 0, YMaxValue = 0, YMinValue = 0;
  std::string XMinVariable, XMaxVariable, YMinVariable, YMaxVariable;
};
}  // namespace animationCurve

namespace timer {
struct TimerAttribute {};
}  // namespace timer

}  // namespace zolvek::tools::propertyAttribute
