/*
 * Evaluates a spline over control points, first as plain functions on lists of points and then as
 * components in a stepped scene. There the curve reads its controls from scene objects, and a key
 * object is moved onto the curve by an engine step.
 */
#include "extension/curves/zk_curve.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "extension/curves/zk_curve_mesh.hpp"

using engine::Vector3;

namespace {

const ZKCurve::Points line{{0, 0, 0}, {2, 0, 0}}, arch{{0, 0, 0}, {1, 2, 0}, {2, 0, 0}};

TEST(ZKCurve, LeansTowardsItsControlPoints) {
  EXPECT_EQ(ZKCurve::GetZKSplinePoint(line, 0.25f), Vector3(0.5f, 0, 0));
  // The middle control point weighs one half here, so the curve rises to 1 of its height of 2.
  EXPECT_EQ(ZKCurve::GetZKSplinePoint(arch, 0.5f), Vector3(1, 1, 0));
  EXPECT_NEAR(ZKCurve::GetZKSplinePoint(line, 1.02f).x, 0.02f, 1e-5);
  EXPECT_EQ(ZKCurve::GetZKSplinePoint(ZKCurve::Points(), 0.5f), Vector3());
  // Five points include both ends, at steps of a quarter; a single point is the start.
  EXPECT_EQ(ZKCurve::GetZKSpline(line, 5), (ZKCurve::Points{{0, 0}, {0.5f, 0}, {1, 0}, {1.5f, 0}, {2, 0}}));
  EXPECT_EQ(ZKCurve::GetZKSpline(line, 1), (ZKCurve::Points{{0, 0}}));
}

TEST(ZKCurve, CarriesObjectsThroughAScene) {
  engine::Engine engine;
  auto* curve = engine::NewSceneObject("curve")->Add<ZKCurveInstance>();
  for (Vector3 point : line) {
    curve->controls.push_back(engine::NewSceneObject("control"));
    curve->controls.back()->SetPosition(point);
  }
  // A single point at 1 wraps round to the start, whereas the list of points does end at the last
  // control.
  EXPECT_EQ(curve->GetPoint(1), curve->GetPoint(0));
  EXPECT_EQ(curve->GetPoints(2).back(), line.back());

  auto* key = engine::NewSceneObject("key")->Add<ZKCurveInstanceKey>();
  key->percentPosition = 0.75f;
  // The key has no curve yet, and a step must get by without one.
  engine.Step(0.1f);
  key->curve = curve;
  engine.Step(0.1f);
  EXPECT_NEAR(key->Owner()->Position().x, 1.5f, 1e-5);

  // The mesh goes in with a vertex, so an empty result shows that old content is not carried over.
  engine::Mesh mesh{{{1, 1, 1}}, {}};
  EXPECT_TRUE(ZKCurveMeshStroke().GenerateMesh(*curve, mesh).vertices.empty());
}

}  // namespace
