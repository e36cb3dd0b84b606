#pragma once
#include "engine/base/math.hpp"

// A turret's rotation keeps its up axis exactly and looks as closely as it can along a direction.
// "rotationAxis" holds Euler angles in degrees, which turn within that frame.
namespace zolvek::extension::runtime::ExtRotation {

using engine::Quaternion;
using engine::Vector3;

Quaternion TurretLookRotation(Vector3 approximateForward, Vector3 exactUp);
Quaternion TurretLookRotation(Quaternion approximateForward, Vector3 exactUp);
Vector3 TurretLookRotationVector(Vector3 approximateForward, Vector3 exactUp);
// Flat: forward is the exact axis, up follows the direction.
Quaternion TurretLookRotation2D(Vector3 approximateForward, Vector3 exactUp);
Vector3 TurretLookRotation2DVector(Vector3 approximateForward, Vector3 exactUp);
Quaternion SmoothTurretLookRotation(Vector3 approximateForward, Vector3 exactUp,
                                    Quaternion objCurrentRotation, float maxDegreesPerSecond);

Vector3 RotatePointAroundAxis(Vector3 pivotPoint, Vector3 pointToRotate, Vector3 upNormalized,
                              Vector3 rotationAxis);
Vector3 RotateVectorAroundAxis(Vector3 pivotPoint, Vector3 vectorDirector, Vector3 upNormalized,
                               Vector3 rotationAxis);
// The end point of the turned vector, from the pivot.
Vector3 RotateWithMatrix(Vector3 pivotPoint, Vector3 vectorDirector, Vector3 upNormalized,
                         Vector3 rotationAxis);

Quaternion RotateVectorDirectorFromAxis(Vector3 vectorDirector, Vector3 upNormalized, Vector3 rotationAxis);
Quaternion RotateQuaternonFromAxis(Quaternion rotation, Vector3 rotationAxis);
Vector3 RotateQuaternonFromAxisInVector(Quaternion rotation, Vector3 rotationAxis);

}  // namespace zolvek::extension::runtime::ExtRotation
