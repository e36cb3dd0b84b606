/*
 * Builds rotations that hold one axis exactly and follow a second direction as far as that axis
 * allows, and turns points and vectors within such a frame. TurretLookRotation makes the frame,
 * RotateQuaternonFromAxis applies Euler angles inside it, and RotateWithMatrix joins the two to
 * carry a vector along. The functions keep no state; only the smooth variant depends on the clock.
 */
#include "extension/runtime/ext_rotation.hpp"

#include "engine/routine/clock.hpp"
#include "extension/runtime/ext_vector3.hpp"

namespace zolvek::extension::runtime::ExtRotation {

using ExtQuaternion::GetForwardVector;

// Look keeps its first direction exactly, so the up axis goes there; the quarter turn about x then
// moves it from forward to up and brings the negated hint round to forward. A forward of 0, 0, 1
// with an up of 0, 1, 0 thus gives no rotation at all. The two directions must not be parallel, or
// no heading is left.
Quaternion TurretLookRotation(Vector3 approximateForward, Vector3 exactUp) {
  return Quaternion::Look(exactUp, -approximateForward) * Quaternion::FromEuler({90, 0, 0});
}
Quaternion TurretLookRotation(Quaternion approximateForward, Vector3 exactUp) {
  return TurretLookRotation(GetForwardVector(approximateForward), exactUp);
}
Vector3 TurretLookRotationVector(Vector3 approximateForward, Vector3 exactUp) {
  return GetForwardVector(TurretLookRotation(approximateForward, exactUp));
}
Quaternion TurretLookRotation2D(Vector3 approximateForward, Vector3 exactUp) {
  return Quaternion::Look(exactUp, approximateForward);
}
Vector3 TurretLookRotation2DVector(Vector3 approximateForward, Vector3 exactUp) {
  return GetForwardVector(TurretLookRotation2D(approximateForward, exactUp));
}
// Makes one step per call, so call it once a frame with the last result: 90 degrees per second and
// a delta of 0.02 allow 1.8 degrees.
Quaternion SmoothTurretLookRotation(Vector3 approximateForward, Vector3 exactUp,
                                    Quaternion objCurrentRotation, float maxDegreesPerSecond) {
  return RotateTowards(objCurrentRotation, TurretLookRotation(approximateForward, exactUp),
                       maxDegreesPerSecond * engine::Now().delta);
}

Vector3 RotatePointAroundAxis(Vector3 pivotPoint, Vector3 pointToRotate, Vector3 upNormalized,
                              Vector3 rotationAxis) {
  return RotateWithMatrix(pivotPoint, pointToRotate - pivotPoint, upNormalized, rotationAxis);
}
// Takes a direction, not a point, and removes the pivot that RotateWithMatrix adds, so the result
// is again a direction.
Vector3 RotateVectorAroundAxis(Vector3 pivotPoint, Vector3 vectorDirector, Vector3 upNormalized,
                               Vector3 rotationAxis) {
  return RotateWithMatrix(pivotPoint, vectorDirector, upNormalized, rotationAxis) - pivotPoint;
}

// Splits the vector into a part along the turret's forward and a part along up; nothing is left
// sideways, since that forward is the vector's own heading. With up 0, 1, 0 the vector 3, -4, 0
// gives ahead 3 and above -4, which the turned frame puts together again.
Vector3 RotateWithMatrix(Vector3 pivotPoint, Vector3 vectorDirector, Vector3 upNormalized,
                         Vector3 rotationAxis) {
  Quaternion turret = TurretLookRotation(vectorDirector, upNormalized);
  float ahead = ExtVector3::ProjectAOnB(vectorDirector, GetForwardVector(turret)).Length();
  float above = ExtVector3::ProjectAOnB(vectorDirector, upNormalized).Length();
  // A length has no sign, so a vector pointing below the plane gets it back here; ahead never
  // needs one.
  if (Dot(upNormalized, vectorDirector) < 0) above = -above;
  return pivotPoint + RotateQuaternonFromAxis(turret, rotationAxis) * Vector3(0, above, ahead);
}

Quaternion RotateVectorDirectorFromAxis(Vector3 vectorDirector, Vector3 upNormalized, Vector3 rotationAxis) {
  return RotateQuaternonFromAxis(TurretLookRotation(vectorDirector, upNormalized), rotationAxis);
}
// The angles stand on the right of the product and so turn about the rotation's own axes; swapped,
// they would turn about those of the world.
Quaternion RotateQuaternonFromAxis(Quaternion rotation, Vector3 rotationAxis) {
  return rotation * Quaternion::FromEuler(rotationAxis);
}
Vector3 RotateQuaternonFromAxisInVector(Quaternion rotation, Vector3 rotationAxis) {
  return GetForwardVector(RotateQuaternonFromAxis(rotation, rotationAxis));
}

}  // namespace zolvek::extension::runtime::ExtRotation
