/*
 * Vector helpers for distance, projection, side and spread, and the forward direction of a
 * rotation.
 */
#include "extension/runtime/ext_vector3.hpp"

#include <cmath>
#include <limits>

namespace zolvek::extension::runtime::ExtVector3 {

Vector3 FastNormalized(Vector3 vec1) {
  return vec1.Normalized();
}
float SqrDistance(Vector3 a, Vector3 b) {
  return Dot(b - a, b - a);
}
bool IsClose(Vector3 val, Vector3 about, float range) {
  // Compares squares to spare the root; a point exactly at the range is not close.
  return SqrDistance(val, about) < range * range;
}
Vector3 ProjectAOnB(Vector3 A, Vector3 B) {
  float square = Dot(B, B);
  // A B of almost no length would mean dividing by zero. For A (3, 4, 0) and B (2, 0, 0) this is B
  // * 6 / 4, so (3, 0, 0).
  return square < std::numeric_limits<float>::min() ? Vector3() : B * Dot(A, B) / square;
}

int IsRightOrLeft(Vector3 forwardDir, Vector3 upDir, Vector3 toGoDir, float& dotLeft, float& dotRight) {
  // With forward (0, 0, 1) and up (0, 1, 0) the cross product is (-1, 0, 0), so a direction of (1,
  // 0, 0) gives dotRight 1.
  dotLeft = Dot(Cross(forwardDir, upDir), toGoDir);
  dotRight = -dotLeft;
  return dotRight > 0 ? 1 : dotLeft > 0 ? -1 : 0;
}

std::vector<Vector3> EvenlyRepartitionOfPointsOnSphere(int numberOfPoints) {
  constexpr float kGoldenAngle = 2.3999631f;
  std::vector<Vector3> points;
  float offset = 2 / float(numberOfPoints);
  for (int i = 0; i < numberOfPoints; ++i) {
    // The middle of equal slices of height: four points get -0.75, -0.25, 0.25 and 0.75.
    float y = float(i) * offset - 1 + offset * 0.5f;
    float radius = std::sqrt(1 - y * y), angle = float(i) * kGoldenAngle;
    points.push_back({radius * std::cos(angle), y, radius * std::sin(angle)});
  }
  return points;
}

float Angle360(Vector3 a, Vector3 b) {
  return std::fmod(engine::Angle(a, b) + 360, 360.f);
}

}  // namespace zolvek::extension::runtime::ExtVector3

namespace zolvek::extension::runtime::ExtQuaternion {

engine::Vector3 GetForwardVector(engine::Quaternion q) {
  return q * engine::Vector3::Forward();
}

}  // namespace zolvek::extension::runtime::ExtQuaternion
