/*
 * Defines the default destructors of two components outside their class bodies.
 */
#include "extension/debug/angle_visualize.hpp"

namespace zolvek::extension::runtime::rotator {

AngleVisualize::~AngleVisualize() = default;
FOVVisualize::~FOVVisualize() = default;

}  // namespace zolvek::extension::runtime::rotator
