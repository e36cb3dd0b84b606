/*
 * Declares free functions that build 4x4 matrices, blend them, read projection settings back out
 * of them and split them into position, rotation and scale. The header keeps no state: matrices
 * come in by value or const reference and results go out as return values. Only the overloads that
 * take a non-const SceneObject pointer and return nothing are there to act on an object, so a
 * caller of the others has to use what they return.
 */
#pragma once
#include "engine/base/math.hpp"
#include "engine/names.hpp"

// Columns are right, up, forward and the position.
namespace zolvek::extension::runtime::ExtMatrix {

using engine::Matrix4x4;
using engine::Quaternion;
using engine::SceneObject;
using engine::Vector3;

// ---- making
Matrix4x4 TRS(Vector3 pos, Quaternion q, Vector3 s);  // scales the diagonal only; see GetMatrixTRS
Matrix4x4 GetMatrixTRS(Vector3 position, Quaternion rotation, Vector3 scale);
Matrix4x4 GetMatrixTRS(const SceneObject* transform);
Matrix4x4 MatrixLerp(const Matrix4x4& from, const Matrix4x4& to, float time);
Matrix4x4 LookAt(Vector3 from, Vector3 to, Vector3 upNormalized);  // with 1 in the whole last row

// ---- projections; fields of view are vertical, in degrees
Matrix4x4 GetMatrixOrthographic(float aspect, float orthographicSize, float nearClippingPlane,
                                float farClippingPlane);
Matrix4x4 GetMatrixPerspective(float aspect, float fieldOfView, float nearClippingPlane,
                               float farClippingPlane);
float GetFOVFromPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix);
float GetAspectRatioFromPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix);
engine::Vector2 GetClipMinMaxPerspectiveProjectionMatrix(const Matrix4x4& projectionMatrix);  // near, far

// ---- parts
Vector3 ExtractPosition(const Matrix4x4& matrix);
Vector3 ExtractScale(const Matrix4x4& matrix);
Quaternion ExtractRotation(const Matrix4x4& matrix);
// The matrix is a copy, so the caller's own one keeps its position; assign the result back to move
// it.
Matrix4x4 SetPosition(Matrix4x4 matrix, Vector3 position);
Matrix4x4 SetRositionOfTRS(const Matrix4x4& matrix, Quaternion rotation);
Matrix4x4 SetScaleOfTRS(const Matrix4x4& matrix, Vector3 scale);
// Hands the matrix over to an object; GetMatrixTRS with a const SceneObject pointer goes the
// opposite way and cannot write through that pointer.
void SetTRSFromMatrix(SceneObject* transform, const Matrix4x4& matrix);

Vector3 RightFast(const Matrix4x4& matrix);
Vector3 LeftFast(const Matrix4x4& matrix);
Vector3 UpFast(const Matrix4x4& matrix);
Vector3 DownFast(const Matrix4x4& matrix);
Vector3 ForwardFast(const Matrix4x4& matrix);
Vector3 BackwardFast(const Matrix4x4& matrix);
Vector3 RightNormalized(const Matrix4x4& matrix);
Vector3 LeftNormalized(const Matrix4x4& matrix);
Vector3 UpNormalized(const Matrix4x4& matrix);
Vector3 DownNormalized(const Matrix4x4& matrix);
Vector3 ForwardNormalized(const Matrix4x4& matrix);
Vector3 BackwardNormalized(const Matrix4x4& matrix);

// ---- a turn about an axis through a point of the world
Matrix4x4 RotateAround(const Matrix4x4& customTransform, Vector3 center, Vector3 axis, float angle);
// Returns nothing, unlike the overload above, which leaves customTransform untouched and gives
// back a new matrix.
void RotateAround(SceneObject* transform, Vector3 center, Vector3 axis, float angle);

}  // namespace zolvek::extension::runtime::ExtMatrix
