#pragma once
#include "engine/base/curve.hpp"

// The curves that things move along, each over the time from 0 to 1.
namespace ease {

engine::AnimationCurve Linear();
engine::AnimationCurve InOut();
engine::AnimationCurve In();            // sets off slowly
engine::AnimationCurve Out();           // arrives slowly
engine::AnimationCurve Overshoot();     // a little too far, and back
engine::AnimationCurve ThereAndBack();  // a jolt: quickly to 1, and back to 0

}  // namespace ease
