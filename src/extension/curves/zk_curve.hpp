#pragma once
#include <vector>

#include "engine/object/scene_object.hpp"

// Smooth curves that start at their first control point, end at the last one and lean towards the others.
namespace ZKCurve {

using Points = std::vector<engine::Vector3>;
using Controls = std::vector<engine::Ref<engine::SceneObject>>;

engine::Vector3 GetZKSplinePointRecursifPart(Points controlPoints, float t);
// All of them give the origin when there are no control points. A t beyond 1.01 starts again.
engine::Vector3 GetZKSplinePoint(const Points& controlPoints, float t);
engine::Vector3 GetZKSplinePoint(const Controls& controlPoints, float t);  // here it goes on
// Evenly spread from the start to the end.
Points GetZKSpline(const Points& controlPoints, int nbPointsToCreate);
Points GetZKSpline(const Controls& controlPoints, int nbPointsToCreate);

}  // namespace ZKCurve

// A curve through a scene.
class ZKCurveInstance : public engine::Component {
 public:
  ZKCurve::Controls controls;  // set in the scene

  ~ZKCurveInstance() override;
  engine::Vector3 GetPoint(float percent) const;  // 1 is the start again
  ZKCurve::Points GetPoints(int nbPoints) const;
};

// Keeps its object on a curve.
class ZKCurveInstanceKey : public engine::Component {
 public:
  // Set in the scene.
  engine::Ref<ZKCurveInstance> curve;
  float percentPosition = 0;

  void OnUpdate() override;
};
