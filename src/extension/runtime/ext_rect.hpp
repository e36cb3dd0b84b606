#pragma once
#include <array>

#include "engine/names.hpp"
#include "engine/object/scene_object.hpp"

namespace engine {
struct Camera;
}  // namespace engine

// Rectangle values, and the rectangles of UI elements. Y grows upward; sizes may be negative.
namespace zolvek::extension::runtime::ExtRect {

using engine::Rect;
using engine::SceneObject;
using engine::Vector2;

// ---- values
Rect GetRectFromVector4(const std::array<float, 4>& vector);
Vector2 TopLeft(Rect rect);
Vector2 Middle(Rect rect);  // the size, negated
Vector2 GetSize(Rect rect);
Rect ScaleSizeBy(Rect rect, float scale);  // about its centre
Rect ScaleSizeBy(Rect rect, float scale, Vector2 pivotPoint);
Rect ScaleSizeBy(Rect rect, Vector2 scale);
Rect ScaleSizeBy(Rect rect, Vector2 scale, Vector2 pivotPoint);
Rect SetBetween(Rect rect, Vector2 pos, Vector2 pos2);
Rect SetPosition(Rect rect, Vector2 pos);
Rect SetPosition(Rect rect, float x, float y);
Rect ShiftBy(Rect rect, int x, int y);
Rect Include(Rect rect, Rect other);  // the smallest one around both
Rect ReverseRectIfNeeded(Rect rect);  // the same area with a positive size
Rect Add(Rect one, Rect two);
Rect LerpUnclamped(Rect one, Rect two, float ease);
Rect Lerp(Rect one, Rect two, float ease);
Rect Set(Rect rect, Vector2 pos, Vector2 size);

// ---- an element's anchored position and size delta
float GetRectX(const SceneObject* rectTransform);
float GetRectY(const SceneObject* rectTransform);
Vector2 GetRectXY(const SceneObject* rectTransform);
void SetRectX(SceneObject* rectTransform, float x);
void SetRectY(SceneObject* rectTransform, float y);
void SetRectXY(SceneObject* rectTransform, float x, float y);
void SetRectXY(SceneObject* rectTransform, Vector2 newPosition);
float GetWidth(const SceneObject* rectTransform);
float GetHeight(const SceneObject* rectTransform);
void SetWidth(SceneObject* rectTransform, float width);
void SetHeight(SceneObject* rectTransform, float height);
void SetSize(SceneObject* rectTransform, float width, float height);
void Set(SceneObject* parent, float posX, float posY, float sizeX, float sizeY);
void Set(SceneObject* parent, Rect rect);
// As drawn, whatever the anchors.
float GetRectWidth(const SceneObject* rectTransform);
float GetRectHeight(const SceneObject* rectTransform);

// ---- an element's offsets; left, right, top and bottom are insets, positive to the inside
void SetOffsetMaxX(SceneObject* rectTransform, float maxX);
void SetOffsetMaxY(SceneObject* rectTransform, float maxY);
void SetLeft(SceneObject* rt, float left);
void SetRight(SceneObject* rt, float right);
void SetTop(SceneObject* rt, float top);
void SetBottom(SceneObject* rt, float bottom);
// All four offsets packed into one value, so that they can be added and interpolated:
// x left, y top, width right, height bottom, as raw offsets.
Rect GetStretchRect(const SceneObject* rt);
void SetStretchRect(SceneObject* rt, Rect stretchedRect);

// ---- world and screen
engine::Vector3 GetMiddlePosition(const SceneObject* trans);  // z is 0
Rect GetWorldRect(const SceneObject* rt, Vector2 scale);
// The rectangle is in pixels from the top left, its edges belong to it.
bool Is3dPointInside2dRectInScreenSpace(const engine::Camera& camera, Rect rect, engine::Vector3 point);

// ---- layout
// The missing side in the proportions of the original.
void CalculateHeightHomotetie(SceneObject* parent, float originalWidth, float originalHeight, float newWidth);
void CalculateWidthHomotetie(SceneObject* parent, float originalWidth, float originalHeight, float newHeight);
void CalculateHeightHomotetieWithClamp(SceneObject* parent, float originalWidth, float originalHeight,
                                       float newWidth, float maxHeight);
void CalculateWidthHomotetieWithClamp(SceneObject* parent, float originalWidth, float originalHeight,
                                      float newHeight, float maxWidth);
// Puts a cursor on the end of a gauge's filling, at least so far from its ends (in parts of the width).
void SetToFillAmountPositonX(const SceneObject* parent, SceneObject* cursor, float fillAmount,
                             float minPercentOffset = 0, float maxPercentOffset = 0);
// For a gauge whose pivot is in its middle.
void SetToFillAmountPositonX(const SceneObject* parent, SceneObject* cursor, const engine::Image& fill);
// Covers the parent; rotation and depth stay as they are in the world.
void MoveToParentAndFullStretch(engine::Ref<SceneObject> rt, SceneObject* parent);

}  // namespace zolvek::extension::runtime::ExtRect
