/*
 * Builds 4 x 4 matrices for placements and projections and reads their parts back. In a placement
 * the first three columns are the right, up and forward axes, with the scale as their length, and
 * the fourth is the position. Replacing the rotation or scale means taking the matrix apart and
 * composing it again from position, rotation and scale. The functions that read a perspective
 * matrix undo the formulas of GetMatrixPerspective and rely on its layout.
 */
#include "extension/runtime/ext_matrix.hpp"

#include <algorithm>
#include <cmath>

#include "engine/object/scene_object.hpp"

namespace zolvek::extension::runtime::ExtMatrix {

static constexpr float kDegreesPerRadian = 57.295776f;

// ---- making

Matrix4x4 TRS(Vector3 pos, Quaternion q, Vector3 s) {
  Matrix4x4 matrix = GetMatrixTRS(pos, q, Vector3::One());
  matrix.m[0][0] *= s.x;
  matrix.m[1][1] *= s.y;
  matrix.m[2][2] *= s.z;
  return matrix;
}
Matrix4x4 GetMatrixTRS(Vector3 position, Quaternion rotation, Vector3 scale) {
  return Matrix4x4::TRS(position, rotation, scale);
}
Matrix4x4 GetMatrixTRS(const SceneObject* transform) {
  // Takes the same three values that SetTRSFromMatrix writes.
  return GetMatrixTRS(transform->Position(), transform->Rotation(), transform->LocalScale());
}

// Each element is blended by itself, so between two rotations the axes get shorter: halfway
// through a quarter turn their length is about 0.71. A time outside 0 to 1 gives one of the ends.
Matrix4x4 MatrixLerp(const Matrix4x4& from, const Matrix4x4& to, float time) {
  time = std::clamp(time, 0.f, 1.f);
  Matrix4x4 matrix;
  for (int row = 0; row < 4; ++row)
    for (int column = 0; column < 4; ++column)
      matrix.m[row][column] = engine::Lerp(from.m[row][column], to.m[row][column], time);
  return matrix;
}

Matrix4x4 LookAt(Vector3 from, Vector3 to, Vector3 upNormalized) {
  Vector3 z = (from - to).Normalized(), x = Cross(upNormalized, z), y = Cross(z, x);
  return {{{x.x, y.x, z.x, from.x}, {x.y, y.y, z.y, from.y}, {x.z, y.z, z.z, from.z}, {1, 1, 1, 1}}};
}

// ---- projections

Matrix4x4 GetMatrixOrthographic(float aspect, float orthographicSize, float nearClippingPlane,
                                float farClippingPlane) {
  float depth = farClippingPlane - nearClippingPlane;
  // orthographicSize is half the height: y at that size lands on 1, as does x at size times
  // aspect. In depth, z = -near lands on -1 and z = -far on 1, so the two planes must differ.
  return {{{1 / (orthographicSize * aspect), 0, 0, 0},
           {0, 1 / orthographicSize, 0, 0},
           {0, 0, -2 / depth, -(farClippingPlane + nearClippingPlane) / depth},
           {0, 0, 0, 1}}};
}

Matrix4x4 GetMatrixPerspective(float aspect, float fieldOfView, float nearClippingPlane,
                               float farClippingPlane) {
  // The angle is the full vertical one, in degrees. 90 gives 1 / tan(45) = 1, and with an aspect
  // of 2 the first element is then 0.5.
  float height = 1 / std::tan(fieldOfView / 2 / kDegreesPerRadian);
  float depth = farClippingPlane - nearClippingPlane;
  // The -1 in the last row puts -z into w, and dividing by w is what makes distant things smaller.
  return {{{height / aspect, 0, 0, 0},
           {0, height, 0, 0},
           {0, 0, -(farClippingPlane + nearClippingPlane) / depth,
            -2 * farClippingPlane * nearClippingPlane / depth},
           {0, 0, -1, 0}}};
}

float GetFOVFromPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix) {
  // Only the height factor is needed: 1 gives twice 45, so 90 degrees.
  return 2 * std::atan(1 / projectionMatrix.m[1][1]) * kDegreesPerRadian;
}
float GetAspectRatioFromPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix) {
  return projectionMatrix.m[1][1] / projectionMatrix.m[0][0];
}
engine::Vector2 GetClipMinMaxPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix) {
  float a = projectionMatrix.m[2][2], b = projectionMatrix.m[2][3];
  // The depth range cancels out of this quotient and leaves far / near. For planes at 1 and 3, a
  // is -2 and b is -3: the quotient is -3 / -1 = 3, near is -3 * -2 / 6 = 1 and far is 3 * 1 = 3.
  float farPerNear = (a - 1) / (a + 1);
  float near = b * (1 - farPerNear) / (farPerNear * 2);
  return {near, farPerNear * near};
}

// ---- parts

static Vector3 Column(const Matrix4x4& matrix, int column) {
  return {matrix.m[0][column], matrix.m[1][column], matrix.m[2][column]};
}

Vector3 ExtractPosition(const Matrix4x4& matrix) {
  return Column(matrix, 3);
}
Vector3 ExtractScale(const Matrix4x4& matrix) {
  // The bottom row counts towards the length but adds nothing while it is 0, as in a placement. A
  // length has no sign, so a mirrored axis comes back with a positive scale.
  auto length = [&](int column) { return std::hypot(Column(matrix, column).Length(), matrix.m[3][column]); };
  return {length(0), length(1), length(2)};
}
Quaternion ExtractRotation(const Matrix4x4& matrix) {
  // Forward and up are enough to fix the rotation; the right column is not read.
  return Quaternion::Look(ForwardFast(matrix), UpFast(matrix));
}
Matrix4x4 SetPosition(Matrix4x4 matrix, Vector3 position) {
  // Only the fourth column changes, so the axes stay exactly as they were, without being taken
  // apart and rebuilt.
  matrix.m[0][3] = position.x;
  matrix.m[1][3] = position.y;
  matrix.m[2][3] = position.z;
  return matrix;
}
Matrix4x4 SetRositionOfTRS(const Matrix4x4& matrix, Quaternion rotation) {
  return GetMatrixTRS(ExtractPosition(matrix), rotation, ExtractScale(matrix));
}
Matrix4x4 SetScaleOfTRS(const Matrix4x4& matrix, Vector3 scale) {
  return GetMatrixTRS(ExtractPosition(matrix), ExtractRotation(matrix), scale);
}
void SetTRSFromMatrix(SceneObject* transform, const Matrix4x4& matrix) {
  transform->SetLocalScale(ExtractScale(matrix));
  transform->SetRotation(ExtractRotation(matrix));
  transform->SetPosition(ExtractPosition(matrix));
}

// The Fast versions return the column as it is, so an axis scaled by 2 has length 2. Use the
// Normalized ones where only the direction counts.
Vector3 RightFast(const Matrix4x4& matrix) {
  return Column(matrix, 0);
}
Vector3 LeftFast(const Matrix4x4& matrix) {
  return -Column(matrix, 0);
}
Vector3 UpFast(const Matrix4x4& matrix) {
  return Column(matrix, 1);
}
Vector3 DownFast(const Matrix4x4& matrix) {
  return -Column(matrix, 1);
}
Vector3 ForwardFast(const Matrix4x4& matrix) {
  return Column(matrix, 2);
}
Vector3 BackwardFast(const Matrix4x4& matrix) {
  return -Column(matrix, 2);
}
Vector3 RightNormalized(const Matrix4x4& matrix) {
  return RightFast(matrix).Normalized();
}
Vector3 LeftNormalized(const Matrix4x4& matrix) {
  return LeftFast(matrix).Normalized();
}
Vector3 UpNormalized(const Matrix4x4& matrix) {
  return UpFast(matrix).Normalized();
}
Vector3 DownNormalized(const Matrix4x4& matrix) {
  return DownFast(matrix).Normalized();
}
Vector3 ForwardNormalized(const Matrix4x4& matrix) {
  return ForwardFast(matrix).Normalized();
}
Vector3 BackwardNormalized(const Matrix4x4& matrix) {
  return BackwardFast(matrix).Normalized();
}

// ---- a turn about an axis through a point of the world

Matrix4x4 RotateAround(const Matrix4x4& customTransform, Vector3 center, Vector3 axis, float angle) {
  Quaternion turn = Quaternion::FromAxis(angle, axis);
  // The offset from the centre is turned and the centre added back. With the centre at x = 1 and
  // the position at x = 3, half a turn about y makes the offset 2 into -2 and the position -1. The
  // turn stands on the left so that it acts after the existing rotation.
  return GetMatrixTRS(center + turn * (ExtractPosition(customTransform) - center),
                      turn * ExtractRotation(customTransform), ExtractScale(customTransform));
}

void RotateAround(SceneObject* transform, Vector3 center, Vector3 axis, float angle) {
  Quaternion turn = Quaternion::FromAxis(angle, axis);
  // The same turn applied straight to the object, without a matrix in between, so its scale is not
  // touched.
  transform->SetPosition(center + turn * (transform->Position() - center));
  transform->SetRotation(turn * transform->Rotation());
}

}  // namespace zolvek::extension::runtime::ExtMatrix
