#include "engine/base/math.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

static constexpr float kDegree = std::numbers::pi_v<float> / 180;

float Vector2::Length() const {
  return std::hypot(x, y);
}
float Vector3::Length() const {
  return std::hypot(x, y, z);
}
Vector3 Vector3::Normalized() const {
  float length = Length();
  return length > 1e-5f ? *this / length : Vector3();
}

float Angle(Vector3 a, Vector3 b) {
  return std::atan2(Cross(a, b).Length(), Dot(a, b)) / kDegree;
}

Vector3 MoveTowards(Vector3 from, Vector3 to, float distance) {
  Vector3 way = to - from;
  float length = way.Length();
  return length <= distance || length == 0 ? to : from + way * (distance / length);
}

Vector3 Slerp(Vector3 a, Vector3 b, float t) {
  t = std::clamp(t, 0.f, 1.f);
  Vector3 from = a.Normalized(), to = b.Normalized();
  Vector3 axis = Cross(from, to);
  if (axis.Length() < 1e-5f) {  // side by side: straight on; opposite: about any axis across
    if (Dot(from, to) >= 0) return Lerp(a, b, t);
    axis = Cross(std::abs(from.y) < 0.9f ? Vector3::Up() : Vector3::Right(), from);
  }
  return Quaternion::FromAxis(Angle(a, b) * t, axis) * from * Lerp(a.Length(), b.Length(), t);
}

Quaternion Quaternion::FromAxis(float degrees, Vector3 axis) {
  Vector3 n = axis.Normalized() * std::sin(degrees * kDegree / 2);
  return {n.x, n.y, n.z, std::cos(degrees * kDegree / 2)};
}

Quaternion Quaternion::FromEuler(Vector3 degrees) {
  return FromAxis(degrees.y, {0, 1, 0}) * FromAxis(degrees.x, {1, 0, 0}) * FromAxis(degrees.z, {0, 0, 1});
}

static float PositiveDegrees(float radians) {
  float degrees = radians / kDegree;
  return degrees < -0.0001f ? degrees + 360 : std::max(degrees, 0.f);
}

Vector3 Quaternion::Euler() const {
  Quaternion q = Normalized();
  float sinX = 2 * (q.w * q.x - q.y * q.z);
  if (std::abs(sinX) > 0.99999f)  // straight up or down: the turn about z is put into y
    return {PositiveDegrees(std::copysign(std::numbers::pi_v<float> / 2, sinX)),
            PositiveDegrees(2 * std::atan2(q.y, q.w)), 0};
  return {PositiveDegrees(std::asin(sinX)),
          PositiveDegrees(std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y))),
          PositiveDegrees(std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

Quaternion Quaternion::Look(Vector3 forward, Vector3 up) {
  Vector3 z = forward.Normalized();
  if (z == Vector3()) return {};
  Vector3 x = Cross(up, z).Normalized();
  if (x == Vector3()) x = Cross(std::abs(z.y) < 0.9f ? Vector3::Up() : Vector3::Forward(), z).Normalized();
  Vector3 y = Cross(z, x);
  float trace = x.x + y.y + z.z;
  Quaternion q;
  if (trace > 0) {
    float s = std::sqrt(trace + 1) * 2;
    q = {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
  } else if (x.x > y.y && x.x > z.z) {
    float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
    q = {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
  } else if (y.y > z.z) {
    float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
    q = {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
  } else {
    float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    q = {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
  }
  return q.Normalized();
}

Quaternion Quaternion::Normalized() const {
  float length = std::sqrt(x * x + y * y + z * z + w * w);
  if (length < 1e-6f) return {};
  return {x / length, y / length, z / length, w / length};
}

Quaternion operator*(Quaternion a, Quaternion b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(Quaternion q, Vector3 v) {
  Vector3 u{q.x, q.y, q.z};
  return v + Cross(u, Cross(u, v) + v * q.w) * 2;
}

static float Dot(Quaternion a, Quaternion b) {
  return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

float Angle(Quaternion a, Quaternion b) {
  float dot = std::min(std::abs(Dot(a, b)), 1.f);
  return dot > 0.999999f ? 0 : 2 * std::acos(dot) / kDegree;
}

Quaternion Slerp(Quaternion a, Quaternion b, float t) {
  t = std::clamp(t, 0.f, 1.f);
  float dot = Dot(a, b);
  if (dot < 0) {
    b = {-b.x, -b.y, -b.z, -b.w};
    dot = -dot;
  }
  float keep = 1 - t, take = t;
  if (dot < 0.9995f) {
    float angle = std::acos(dot);
    keep = std::sin(keep * angle) / std::sin(angle);
    take = std::sin(take * angle) / std::sin(angle);
  }
  return Quaternion{a.x * keep + b.x * take, a.y * keep + b.y * take, a.z * keep + b.z * take,
                    a.w * keep + b.w * take}
      .Normalized();
}

Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegrees) {
  float angle = Angle(from, to);
  return angle == 0 ? to : Slerp(from, to, std::min(1.f, maxDegrees / angle));
}

Matrix4x4 Matrix4x4::TRS(Vector3 position, Quaternion rotation, Vector3 scale) {
  Vector3 x = rotation * Vector3(scale.x, 0, 0);
  Vector3 y = rotation * Vector3(0, scale.y, 0);
  Vector3 z = rotation * Vector3(0, 0, scale.z);
  return {
      {{x.x, y.x, z.x, position.x}, {x.y, y.y, z.y, position.y}, {x.z, y.z, z.z, position.z}, {0, 0, 0, 1}}};
}

Vector3 Matrix4x4::MultiplyVector(Vector3 v) const {
  return {m[0][0] * v.x + m[0][1] * v.y + m[0][2] * v.z, m[1][0] * v.x + m[1][1] * v.y + m[1][2] * v.z,
          m[2][0] * v.x + m[2][1] * v.y + m[2][2] * v.z};
}

Vector3 Matrix4x4::MultiplyPoint(Vector3 p) const {
  return MultiplyVector(p) + Vector3(m[0][3], m[1][3], m[2][3]);
}

Affine Affine::Inverse() const {
  float k = a * d - b * c;
  if (k == 0) return {0, 0, 0, 0, 0, 0};
  return {d / k, -b / k, -c / k, a / k, (c * f - d * e) / k, (b * e - a * f) / k};
}

}  // namespace engine
