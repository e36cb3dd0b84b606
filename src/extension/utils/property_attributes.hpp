#pragma once
#include <string>

// Marks that tell tools how to show a field. They do nothing while the game runs.
struct DebugAttribute {};

namespace zolvek {

namespace tools::propertyAttribute::animationCurve {
// The bounds between which a curve is drawn, each a value or the name of the field that holds it.
struct CurveAttribute {
  float XMaxValue = 0, XMinValue = 0, YMaxValue = 0, YMinValue = 0;
  std::string XMinVariable, XMaxVariable, YMinVariable, YMaxVariable;
};
}  // namespace tools::propertyAttribute::animationCurve

namespace tools::propertyAttribute::timer {
struct TimerAttribute {};
}  // namespace tools::propertyAttribute::timer

namespace extension::propertyAttribute::readOnly {
struct ReadOnlyAttribute {};
}  // namespace extension::propertyAttribute::readOnly

namespace extension::propertyAttribute::noNull {
struct NoNull {};
}  // namespace extension::propertyAttribute::noNull

namespace utils {
struct CopyToScriptableAttribute {
  std::string ScriptableType;
};
}  // namespace utils

}  // namespace zolvek
