#pragma once

namespace engine {

struct Vector2 {
  float x = 0, y = 0;
  bool operator==(const Vector2&) const = default;
  friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
  friend constexpr Vector2 operator*(Vector2 a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr Vector2 operator/(Vector2 a, float k) { return {a.x / k, a.y / k}; }
  constexpr Vector2 operator-() const { return {-x, -y}; }
  float Length() const;
};

struct Vector3 {
  float x = 0, y = 0, z = 0;
  constexpr Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vector3(Vector2 v) : x(v.x), y(v.y) {}
  constexpr operator Vector2() const { return {x, y}; }
  bool operator==(const Vector3&) const = default;
  friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend constexpr Vector3 operator*(Vector3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
  friend constexpr Vector3 operator/(Vector3 a, float k) { return {a.x / k, a.y / k, a.z / k}; }
  constexpr Vector3 operator-() const { return {-x, -y, -z}; }
  float Length() const;
  Vector3 Normalized() const;  // zero stays zero
  static constexpr Vector3 One() { return {1, 1, 1}; }
  static constexpr Vector3 Up() { return {0, 1, 0}; }
  static constexpr Vector3 Right() { return {1, 0, 0}; }
  static constexpr Vector3 Forward() { return {0, 0, 1}; }
};

constexpr float Dot(Vector3 a, Vector3 b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// Equal but for rounding: by the sum of the squared differences.
inline constexpr float kRounding = 9.9999994e-11f;
constexpr bool AreClose(Vector3 a, Vector3 b) {
  return Dot(a - b, a - b) < kRounding;
}
float Angle(Vector3 a, Vector3 b);  // degrees, 0..180
// By at most so far; it never goes past the target.
Vector3 MoveTowards(Vector3 from, Vector3 to, float distance);
// Turns the direction and changes the length evenly. t is clamped to 0..1.
Vector3 Slerp(Vector3 a, Vector3 b, float t);

// Not clamped: t may leave 0..1.
template <class T>
constexpr T Lerp(T a, T b, float t) {
  return a + (b - a) * t;
}

// A rotation. Euler angles are in degrees and turn about z, then x, then y.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;
  bool operator==(const Quaternion&) const = default;
  static Quaternion FromEuler(Vector3 degrees);
  static Quaternion FromAxis(float degrees, Vector3 axis);
  static Quaternion Look(Vector3 forward, Vector3 up = Vector3::Up());
  Vector3 Euler() const;  // each angle in 0..360
  Quaternion Normalized() const;
  friend Quaternion operator*(Quaternion a, Quaternion b);
  friend Vector3 operator*(Quaternion q, Vector3 v);
};
float Angle(Quaternion a, Quaternion b);  // degrees
Quaternion Slerp(Quaternion a, Quaternion b, float t);
Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegrees);

// Columns are the axes and the origin, as in m[row][column] * (x, y, z, 1).
struct Matrix4x4 {
  float m[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};
  bool operator==(const Matrix4x4&) const = default;
  static Matrix4x4 TRS(Vector3 position, Quaternion rotation, Vector3 scale);
  Vector3 MultiplyPoint(Vector3 p) const;
  Vector3 MultiplyVector(Vector3 v) const;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  bool operator==(const Rect&) const = default;
  constexpr float Right() const { return x + width; }
  constexpr float Top() const { return y + height; }  // where Y grows upward
  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  constexpr Vector2 Size() const { return {width, height}; }
  constexpr bool Contains(Vector2 p) const {
    return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height;
  }
};

// A flat placement: x' = a x + c y + e, y' = b x + d y + f.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;
  bool operator==(const Affine&) const = default;
  constexpr Vector2 operator()(Vector2 p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }
  friend constexpr Affine operator*(const Affine& m, const Affine& n) {  // first n, then m
    return {m.a * n.a + m.c * n.b, m.b * n.a + m.d * n.b,       m.a * n.c + m.c * n.d,
            m.b * n.c + m.d * n.d, m.a * n.e + m.c * n.f + m.e, m.b * n.e + m.d * n.f + m.f};
  }
  Affine Inverse() const;  // all zero when there is none
};

}  // namespace engine
