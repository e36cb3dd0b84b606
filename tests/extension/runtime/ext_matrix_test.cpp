/*
 * Checks the rotation, matrix and cube mapping helpers by giving them small inputs whose results
 * can be worked out by hand. Vector results go through one shared comparison that allows a small
 * distance, while matrices built without trigonometry are compared exactly. The matrix cases build
 * a matrix from position, rotation and scale and then read the parts back out. The two cases that
 * use scene objects declare an Engine before creating any.
 */
#include "extension/runtime/ext_matrix.hpp"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/object/engine.hpp"
#include "engine/world/mesh.hpp"
#include "extension/runtime/cube_uv_mapping.hpp"
#include "extension/runtime/ext_rotation.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

// Measures the length of the difference, so one tolerance covers the three axes together.
void ExpectNear(Vector3 got, Vector3 wanted) {
  EXPECT_NEAR((got - wanted).Length(), 0, 1e-4f) << got.x << " " << got.y << " " << got.z;
}

TEST(Turrets, KeepTheirUpAxis) {
  EXPECT_NEAR(Angle(ExtRotation::TurretLookRotation(Vector3(0, 0, 1), {0, 1, 0}), Quaternion()), 0, 0.01f);
  // The wanted direction leans 45 degrees out of the plane across the up axis. Up is kept exactly
  // and the direction gives way, so (1, 1, 0) is flattened to (1, 0, 0).
  Quaternion turret = ExtRotation::TurretLookRotation(Vector3(1, 1, 0), {0, 1, 0});
  ExpectNear(turret * Vector3::Forward(), {1, 0, 0});
  ExpectNear(turret * Vector3::Up(), {0, 1, 0});
  ExpectNear(ExtRotation::TurretLookRotation2DVector({1, 2, 3}, {0, 0, 2}), {0, 0, 1});
}

TEST(Turrets, TurnPointsAndVectors) {
  ExpectNear(ExtRotation::RotatePointAroundAxis({}, {0, 0, 1}, {0, 1, 0}, {0, 90, 0}), {1, 0, 0});
  ExpectNear(ExtRotation::RotatePointAroundAxis({1, 1, 1}, {4, -2, 5}, {0, 1, 0}, {}), {4, -2, 5});
  // The pivot has no effect on a vector: half a turn about y takes (0, -1, 1) to (0, -1, -1). As a
  // point turned about (5, 5, 5) it would land on (10, -1, 9).
  ExpectNear(ExtRotation::RotateVectorAroundAxis({5, 5, 5}, {0, -1, 1}, {0, 1, 0}, {0, 180, 0}), {0, -1, -1});
  ExpectNear(ExtRotation::RotateQuaternonFromAxisInVector({}, {0, 90, 0}), {1, 0, 0});
}

TEST(Matrices, PartsComeBackOut) {
  Vector3 position(1, 2, 3), scale(2, 3, 4);
  Quaternion rotation = Quaternion::FromEuler({10, 20, 30});
  Matrix4x4 matrix = ExtMatrix::GetMatrixTRS(position, rotation, scale);
  ExpectNear(ExtMatrix::ExtractScale(matrix), scale);
  // The new scale replaces the old one instead of multiplying it, and position and rotation must
  // survive the change.
  matrix = ExtMatrix::SetScaleOfTRS(matrix, {1, 1, 1});
  ExpectNear(ExtMatrix::ExtractScale(matrix), {1, 1, 1});
  ExpectNear(ExtMatrix::ExtractPosition(matrix), position);
  EXPECT_NEAR(Angle(ExtMatrix::ExtractRotation(matrix), rotation), 0, 0.1f);
}

TEST(Matrices, ThePlainFormScalesTheDiagonalOnly) {
  // A quarter turn leaves zeros in the first two diagonal cells, so the x scale of 2 has nothing
  // to act on and m[1][0] stays 1. A full product of rotation and scale would give 2 there.
  Matrix4x4 m = ExtMatrix::TRS({7, 8, 9}, Quaternion::FromEuler({0, 0, 90}), {2, 1, 1});
  EXPECT_NEAR(m.m[0][0], 0, 1e-6f);
  EXPECT_NEAR(m.m[1][0], 1, 1e-6f);
  EXPECT_NEAR(m.m[0][1], -1, 1e-6f);
  m = ExtMatrix::TRS({7, 8, 9}, {}, {2, 3, 4});
  EXPECT_EQ(m, (Matrix4x4{{{2, 0, 0, 7}, {0, 3, 0, 8}, {0, 0, 4, 9}, {0, 0, 0, 1}}}));
}

TEST(Matrices, MixesAndLooks) {
  Matrix4x4 a = ExtMatrix::GetMatrixTRS({1, 2, 3}, {}, {1, 1, 1}),
            b = ExtMatrix::GetMatrixTRS({}, {}, {5, 5, 5});
  // The mixing factor is held between 0 and 1, so 2 gives b itself and -1 gives a.
  EXPECT_EQ(ExtMatrix::MatrixLerp(a, b, 2), b);
  EXPECT_EQ(ExtMatrix::MatrixLerp(a, b, -1), a);
  EXPECT_EQ(ExtMatrix::LookAt({0, 0, 5}, {}, {0, 1, 0}),
            (Matrix4x4{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 5}, {1, 1, 1, 1}}}));
}

TEST(Matrices, APerspectiveTellsItsSettings) {
  Matrix4x4 matrix = ExtMatrix::GetMatrixPerspective(1.5f, 60, 0.3f, 1000);
  EXPECT_NEAR(matrix.m[1][1], 1 / std::tan(30 * 3.14159265 / 180), 1e-5);
  EXPECT_NEAR(matrix.m[2][3], -2 * 1000 * 0.3 / (1000 - 0.3), 1e-5);
  EXPECT_NEAR(ExtMatrix::GetFOVFromPerspectiveProjectionMatrix(matrix), 60, 1e-3f);
  EXPECT_NEAR(ExtMatrix::GetAspectRatioFromPerspectiveProjectionMatrix(matrix), 1.5f, 1e-5f);
  Vector2 planes = ExtMatrix::GetClipMinMaxPerspectiveProjectionMatrix(matrix);
  EXPECT_NEAR(planes.x, 0.3f, 1e-4f);
  // At this ratio of near to far, a tiny rounding error in the float cells moves the far distance
  // a lot, hence the much wider tolerance.
  EXPECT_NEAR(planes.y, 1000, 1);
}

TEST(Matrices, TurnsAboutAnAxisOfTheWorld) {
  Engine engine;
  SceneObject* object = NewSceneObject("planet");
  object->SetPosition({3, 1, 0});
  // The matrix is taken before the object itself is turned; in the other order it would be turned
  // twice. The object starts 2 to the right of the pivot (1, 1, 0), and a quarter turn about z
  // puts it 2 above, at (1, 3, 0).
  Matrix4x4 matrix = ExtMatrix::RotateAround(ExtMatrix::GetMatrixTRS(object), {1, 1, 0}, {0, 0, 1}, 90);
  ExtMatrix::RotateAround(object, {1, 1, 0}, {0, 0, 1}, 90);
  ExpectNear(object->Position(), {1, 3, 0});
  ExpectNear(ExtMatrix::ExtractPosition(matrix), {1, 3, 0});
  ExpectNear(ExtMatrix::RightFast(matrix), {0, 1, 0});
  EXPECT_NEAR(object->Angles().z, 90, 0.01f);
}

TEST(Cubes, TheirCornersGetACellEach) {
  Engine engine;
  SceneObject* object = NewSceneObject("cube");
  auto mesh = std::make_shared<Mesh>();
  // A cube with four corners for each of its six faces has 24 vertices; the two extra ones show
  // what happens beyond them, and the last gets (0, 0).
  mesh->vertices.resize(26);
  object->Add<MeshRenderer>()->_mesh = mesh;
  object->Add<CubeUvMapping>();
  engine.Step(0.02f);
  ASSERT_EQ(mesh->uv.size(), 26u);
  EXPECT_EQ(mesh->uv[6], (Vector2{1, 0}));
  EXPECT_EQ(mesh->uv[23], (Vector2{1, 0.334f}));
  EXPECT_EQ(mesh->uv[25], (Vector2{0, 0}));
}

}  // namespace
