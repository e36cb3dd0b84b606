/*
 * Computes points of a Bézier curve by repeated blending of its control points. The forms for
 * scene objects first read the positions and then take the same path as those for plain points.
 * The two components build on this: one holds the controls, the other moves its owner along them.
 */
#include "extension/curves/zk_curve.hpp"

#include <cmath>

namespace ZKCurve {

using engine::Vector3;

static Points Positions(const Controls& controls) {
  Points positions;
  for (auto& control : controls) positions.push_back(control->Position());
  return positions;
}

// Each round moves every point towards its neighbour, until one is left.
Vector3 GetZKSplinePointRecursifPart(Points controlPoints, float t) {
  // Without this an empty list would be read at the end. The rounds overwrite the list, which is
  // why it is passed by value. On one axis, 0, 10 and 10 with a t of 0.5 become 5 and 10, then
  // 7.5.
  if (controlPoints.empty()) return {};
  for (; controlPoints.size() > 1; controlPoints.pop_back())
    for (size_t i = 0; i + 1 < controlPoints.size(); ++i)
      controlPoints[i] = engine::Lerp(controlPoints[i], controlPoints[i + 1], t);
  return controlPoints[0];
}

Vector3 GetZKSplinePoint(const Points& controlPoints, float t) {
  // The remainder is taken by 1.01 and not by 1, so that a t of 1 still gives the end instead of
  // the start.
  return GetZKSplinePointRecursifPart(controlPoints, std::fmod(t, 1.01f));
}

Vector3 GetZKSplinePoint(const Controls& controlPoints, float t) {
  return GetZKSplinePointRecursifPart(Positions(controlPoints), t);
}

Points GetZKSpline(const Points& controlPoints, int nbPointsToCreate) {
  Points points;
  // Five points get a t of 0, 0.25, 0.5, 0.75 and 1. The lower limit of 1 keeps a single point
  // from dividing by 0; it lies at the start.
  for (int i = 0; i < nbPointsToCreate; ++i)
    points.push_back(GetZKSplinePoint(controlPoints, float(i) / float(std::max(nbPointsToCreate - 1, 1))));
  return points;
}

Points GetZKSpline(const Controls& controlPoints, int nbPointsToCreate) {
  return GetZKSpline(Positions(controlPoints), nbPointsToCreate);
}

}  // namespace ZKCurve

ZKCurveInstance::~ZKCurveInstance() = default;

engine::Vector3 ZKCurveInstance::GetPoint(float percent) const {
  // Keeps the part after the whole number, also below zero: 1.25 becomes 0.25 and -0.25 becomes
  // 0.75.
  return ZKCurve::GetZKSplinePoint(controls, percent - std::floor(percent));
}

ZKCurve::Points ZKCurveInstance::GetPoints(int nbPoints) const {
  return ZKCurve::GetZKSpline(controls, nbPoints);
}

void ZKCurveInstanceKey::OnUpdate() {
  if (curve) Owner()->SetPosition(curve->GetPoint(percentPosition));
}
