#pragma once
#include <string>
#include <vector>

#include "engine/base/color.hpp"
#include "engine/base/math.hpp"
#include "engine/names.hpp"
#include "extension/debug/dumpable.hpp"

// Wire shapes out of debug lines, which stay for a duration in seconds, or out of gizmo lines. Without a
// colour they are white.
namespace zolvek::extension::runtime::ExtDrawGuizmos {

using engine::Color;
using engine::Matrix4x4;
using engine::SceneObject;
using engine::Vector3;

struct Bounds {
  Vector3 center, extents;  // half the size
};
inline constexpr Color kNoColor{0, 0, 0, 0};  // points, circles and cubes in a matrix turn it into white

// ---- axes
void DrawTransform(Vector3 position, Vector3 forward, Vector3 up, Vector3 right, float size = 1,
                   float duration = 0);
void DrawTransform(const SceneObject* point, float size = 1, float duration = 0);
void DebugCross(const SceneObject* transform, float lenght = 1, float duration = 1);
void DebugCross(Vector3 position, engine::Quaternion rotation, float lenght = 1, float duration = 1);
void DebugPoint(Vector3 position, Color color, float scale = 1, float duration = 0, bool depthTest = true);
void DebugPoint(Vector3 position, float scale = 1, float duration = 0, bool depthTest = true);

// ---- boxes
void DebugBounds(const Bounds& bounds, Color color, float duration = 0, bool depthTest = true);
void DebugBounds(const Bounds& bounds, float duration = 0, bool depthTest = true);
void DebugCube(Vector3 position, Vector3 size, Color color, Vector3 center = {}, float duration = 0,
               bool depthTest = true);
void DebugLocalCube(const SceneObject* transform, Vector3 size, Color color, Vector3 center = {},
                    float duration = 0, bool depthTest = true);
void DebugLocalCube(const SceneObject* transform, Vector3 size, Vector3 center = {}, float duration = 0,
                    bool depthTest = true);
void DebugLocalCube(const Matrix4x4& space, Vector3 size, Color color, Vector3 center = {},
                    float duration = 0, bool depthTest = true);
void DebugLocalCube(const Matrix4x4& space, Vector3 size, Vector3 center = {}, float duration = 0,
                    bool depthTest = true);

// ---- round shapes
void DebugCircle(Vector3 position, Vector3 up, Color color, float radius = 1, float duration = 0,
                 bool depthTest = true);
void DebugCircle(Vector3 position, Color color, float radius = 1, float duration = 0, bool depthTest = true);
void DebugCircle(Vector3 position, Vector3 up, float radius = 1, float duration = 0, bool depthTest = true);
void DebugCircle(Vector3 position, float radius = 1, float duration = 0, bool depthTest = true);
void DebugWireSphere(Vector3 position, Color color, float radius = 1, float duration = 0,
                     bool depthTest = true);
void DebugWireSphere(Vector3 position, float radius = 1, float duration = 0, bool depthTest = true);
inline void DrawHalfWireSphere(Vector3 /*position*/, Vector3 /*normal*/, Color) {}  // has no lines
void DebugCylinder(Vector3 start, Vector3 end, Color color, float radius = 1, float duration = 0,
                   bool depthTest = true);
void DebugCylinder(Vector3 start, Vector3 end, float radius = 1, float duration = 0, bool depthTest = true);
// From its tip along the direction; the angle is that between axis and side, in degrees.
void DebugCone(Vector3 position, Vector3 direction, Color color, float angle = 45, float duration = 0,
               bool depthTest = true);
void DebugCone(Vector3 position, Vector3 direction, float angle = 45, float duration = 0,
               bool depthTest = true);
void DebugCone(Vector3 position, Color color, float angle = 45, float duration = 0, bool depthTest = true);
void DebugCone(Vector3 position, float angle = 45, float duration = 0, bool depthTest = true);

// ---- arrows, with a head of a third of their length or of a constant size
void DebugArrow(Vector3 position, Vector3 direction, Color color, float duration = 0, bool depthTest = true);
void DebugArrow(Vector3 position, Vector3 direction, float duration = 0, bool depthTest = true);
void DebugArrowConstant(Vector3 position, Vector3 direction, Color color, float size = 0.2f,
                        float duration = 0, bool depthTest = true);

// ---- gizmo lines
void DrawCross(Vector3 position);  // a star in the current gizmo colour
void DrawPoint(Vector3 position, Color color, float scale = 1);
void DrawPoint(Vector3 position, float scale = 1);
void DrawBounds(const Bounds& bounds, Color color = {});
void DrawLocalCube(const SceneObject* transform, Vector3 size, Color color, Vector3 center = {});
void DrawLocalCube(const SceneObject* transform, Vector3 size, Vector3 center = {});

// ---- the methods that an object tells of, a line each: names, or whole signatures
std::string MethodsOfObject(const IDumpable& obj, bool includeInfo = false);
std::string MethodsOfType(const std::vector<IDumpable::Method>& type, bool includeInfo = false);

}  // namespace zolvek::extension::runtime::ExtDrawGuizmos
