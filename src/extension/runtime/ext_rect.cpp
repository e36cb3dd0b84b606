/*
 * Computes with plain rectangles and reads or writes the layout of UI elements, down to placing a
 * gauge's cursor and stretching an element over its parent. The value functions take a rectangle
 * by copy and return a new one, and the scaling and positioning ones end in Set. The element
 * functions keep no state of their own: one-sided setters read the current vector from the
 * element, replace one component and write both back, so the other side survives. Width and height
 * setters work on the size delta, while the gauge functions measure the drawn size.
 */
#include "extension/runtime/ext_rect.hpp"

#include <algorithm>

#include "engine/ui/image.hpp"
#include "engine/world/camera.hpp"
#include "extension/runtime/objects/ext_transform.hpp"

namespace zolvek::extension::runtime::ExtRect {

// ---- values

Rect GetRectFromVector4(const std::array<float, 4>& vector) {
  return {vector[0], vector[1], vector[2], vector[3]};
}
Vector2 TopLeft(Rect rect) {
  return {rect.x, rect.y};
}
Vector2 Middle(Rect rect) {
  return {rect.x - rect.Right(), rect.y - rect.Top()};
}
Vector2 GetSize(Rect rect) {
  return rect.Size();
}

Rect ScaleSizeBy(Rect rect, float scale) {
  return ScaleSizeBy(rect, scale, rect.Center());
}
Rect ScaleSizeBy(Rect rect, float scale, Vector2 pivotPoint) {
  return ScaleSizeBy(rect, Vector2{scale, scale}, pivotPoint);
}
Rect ScaleSizeBy(Rect rect, Vector2 scale) {
  return ScaleSizeBy(rect, scale, rect.Center());
}
// Both corners are taken relative to the pivot, scaled and moved back, so the pivot stays where it
// is. The rectangle 0, 0, 10, 10 scaled by 2 about 5, 5 has corners at -10 and 10 from the pivot,
// which gives position -5, -5 and size 20, 20.
Rect ScaleSizeBy(Rect rect, Vector2 scale, Vector2 pivotPoint) {
  Vector2 from = (TopLeft(rect) - pivotPoint) * scale;
  Vector2 to = (TopLeft(rect) - pivotPoint + rect.Size()) * scale;
  return Set(rect, from + pivotPoint, to - from);
}

// The corners are not sorted: a pos2 left of or below pos gives a negative size, which
// ReverseRectIfNeeded can turn round.
Rect SetBetween(Rect rect, Vector2 pos, Vector2 pos2) {
  return Set(rect, pos, pos2 - pos);
}
Rect SetPosition(Rect rect, Vector2 pos) {
  return Set(rect, pos, rect.Size());
}
Rect SetPosition(Rect rect, float x, float y) {
  return SetPosition(rect, {x, y});
}
Rect ShiftBy(Rect rect, int x, int y) {
  return SetPosition(rect, rect.x + float(x), rect.y + float(y));
}

// Takes x and y as the low edges and Right() and Top() as the high ones, so both rectangles need
// sizes that are not negative; pass mirrored ones through ReverseRectIfNeeded first.
Rect Include(Rect rect, Rect other) {
  Vector2 from{std::min(rect.x, other.x), std::min(rect.y, other.y)};
  Vector2 to{std::max(rect.Right(), other.Right()), std::max(rect.Top(), other.Top())};
  return SetBetween(rect, from, to);
}

Rect ReverseRectIfNeeded(Rect rect) {
  // The new value is built completely before it is assigned, so x and width on the right are still
  // the old ones: 10, 0, -4, 2 becomes 6, 0, 4, 2.
  if (rect.width < 0) rect = {rect.x + rect.width, rect.y, -rect.width, rect.height};
  if (rect.height < 0) rect = {rect.x, rect.y + rect.height, rect.width, -rect.height};
  return rect;
}

Rect Add(Rect one, Rect two) {
  return {one.x + two.x, one.y + two.y, one.width + two.width, one.height + two.height};
}
// An ease outside 0 to 1 extrapolates, and the width or height may then turn negative.
Rect LerpUnclamped(Rect one, Rect two, float ease) {
  return {engine::Lerp(one.x, two.x, ease), engine::Lerp(one.y, two.y, ease),
          engine::Lerp(one.width, two.width, ease), engine::Lerp(one.height, two.height, ease)};
}
Rect Lerp(Rect one, Rect two, float ease) {
  return LerpUnclamped(one, two, std::clamp(ease, 0.f, 1.f));
}
// The rectangle passed in has no influence on the result; position and size replace all four of
// its values.
Rect Set(Rect, Vector2 pos, Vector2 size) {
  return {pos.x, pos.y, size.x, size.y};
}

// ---- an element's anchored position and size delta

float GetRectX(const SceneObject* rectTransform) {
  return rectTransform->AnchoredPosition().x;
}
float GetRectY(const SceneObject* rectTransform) {
  return rectTransform->AnchoredPosition().y;
}
Vector2 GetRectXY(const SceneObject* rectTransform) {
  return rectTransform->AnchoredPosition();
}
// The element takes its position as one vector, so y is read first and written back unchanged.
void SetRectX(SceneObject* rectTransform, float x) {
  SetRectXY(rectTransform, x, GetRectY(rectTransform));
}
void SetRectY(SceneObject* rectTransform, float y) {
  SetRectXY(rectTransform, GetRectX(rectTransform), y);
}
void SetRectXY(SceneObject* rectTransform, float x, float y) {
  rectTransform->SetAnchoredPosition({x, y});
}
void SetRectXY(SceneObject* rectTransform, Vector2 newPosition) {
  rectTransform->SetAnchoredPosition(newPosition);
}

float GetWidth(const SceneObject* rectTransform) {
  return rectTransform->SizeDelta().x;
}
float GetHeight(const SceneObject* rectTransform) {
  return rectTransform->SizeDelta().y;
}
void SetWidth(SceneObject* rectTransform, float width) {
  SetSize(rectTransform, width, GetHeight(rectTransform));
}
void SetHeight(SceneObject* rectTransform, float height) {
  SetSize(rectTransform, GetWidth(rectTransform), height);
}
void SetSize(SceneObject* rectTransform, float width, float height) {
  rectTransform->SetSizeDelta({width, height});
}
void Set(SceneObject* parent, float posX, float posY, float sizeX, float sizeY) {
  SetRectXY(parent, posX, posY);
  SetSize(parent, sizeX, sizeY);
}
// The rectangle's x and y become the anchored position and its width and height the size delta,
// not edges in the parent.
void Set(SceneObject* parent, Rect rect) {
  Set(parent, rect.x, rect.y, rect.width, rect.height);
}
float GetRectWidth(const SceneObject* rectTransform) {
  return rectTransform->Size().x;
}
float GetRectHeight(const SceneObject* rectTransform) {
  return rectTransform->Size().y;
}

// ---- an element's offsets

void SetOffsetMaxX(SceneObject* rectTransform, float maxX) {
  rectTransform->SetOffsetMax({maxX, rectTransform->OffsetMax().y});
}
void SetOffsetMaxY(SceneObject* rectTransform, float maxY) {
  rectTransform->SetOffsetMax({rectTransform->OffsetMax().x, maxY});
}
void SetLeft(SceneObject* rt, float left) {
  rt->SetOffsetMin({left, rt->OffsetMin().y});
}
// The offset of the upper right corner grows outward while the inset grows inward, hence the sign:
// an inset of 10 is stored as -10. SetTop does the same, whereas SetLeft and SetBottom need no
// change of sign.
void SetRight(SceneObject* rt, float right) {
  SetOffsetMaxX(rt, -right);
}
void SetTop(SceneObject* rt, float top) {
  SetOffsetMaxY(rt, -top);
}
void SetBottom(SceneObject* rt, float bottom) {
  rt->SetOffsetMin({rt->OffsetMin().x, bottom});
}

// Width and height hold offsets here, not sizes, so Right(), Top() and the like mean nothing on
// this value. Offsets min 5, 6 and max -7, -8 are packed as 5, -8, -7, 6, and SetStretchRect
// unpacks them in the same order.
Rect GetStretchRect(const SceneObject* rt) {
  Vector2 min = rt->OffsetMin(), max = rt->OffsetMax();
  return {min.x, max.y, max.x, min.y};
}
void SetStretchRect(SceneObject* rt, Rect stretchedRect) {
  rt->SetOffsets({stretchedRect.x, stretchedRect.height}, {stretchedRect.width, stretchedRect.y});
}

// ---- world and screen

engine::Vector3 GetMiddlePosition(const SceneObject* trans) {
  // Takes x from the middle of the top edge and y from the middle of the left edge, which is the
  // centre as long as the corners form an upright rectangle.
  auto corners = trans->WorldCorners();
  return {engine::Lerp(corners.topLeft.x, corners.topRight.x, 0.5f),
          engine::Lerp(corners.topLeft.y, corners.bottomLeft.y, 0.5f)};
}

Rect GetWorldRect(const SceneObject* rt, Vector2 scale) {
  return ExtTransform::GetWorldRect(rt, scale);
}

bool Is3dPointInside2dRectInScreenSpace(const engine::Camera& camera, Rect rect, engine::Vector3 point) {
  Vector2 screen = camera.WorldToScreen(point);
  // Screen y is counted from the bottom but the rectangle from the top, so it is flipped: with
  // 1080 pixels of height, a y of 1000 becomes 80. Top() is therefore the edge that lies lower on
  // the screen.
  float fromTop = float(camera.pixelHeight) - screen.y;
  return rect.x <= screen.x && screen.x <= rect.Right() && rect.y <= fromTop && fromTop <= rect.Top();
}

// ---- layout

void CalculateHeightHomotetie(SceneObject* parent, float originalWidth, float originalHeight,
                              float newWidth) {
  // Only the height is written, so the caller sets newWidth itself. An original of 1920 by 1080
  // and a new width of 960 give 540; originalWidth must not be 0.
  SetHeight(parent, originalHeight / originalWidth * newWidth);
}
void CalculateWidthHomotetie(SceneObject* parent, float originalWidth, float originalHeight,
                             float newHeight) {
  SetWidth(parent, originalWidth / originalHeight * newHeight);
}
void CalculateHeightHomotetieWithClamp(SceneObject* parent, float originalWidth, float originalHeight,
                                       float newWidth, float maxHeight) {
  // Once maxHeight takes over the proportions no longer hold, because the width is not reduced
  // along with it.
  SetHeight(parent, std::min(maxHeight, originalHeight / originalWidth * newWidth));
}
void CalculateWidthHomotetieWithClamp(SceneObject* parent, float originalWidth, float originalHeight,
                                      float newHeight, float maxWidth) {
  SetWidth(parent, std::min(maxWidth, originalWidth / originalHeight * newHeight));
}

void SetToFillAmountPositonX(const SceneObject* parent, SceneObject* cursor, float fillAmount,
                             float minPercentOffset, float maxPercentOffset) {
  Rect rect = parent->LocalRect();
  float pivot = parent->Pivot().x;
  // The position is measured from the parent's pivot. With a width of 200, a pivot of 0.5 and a
  // filling of 0.25 this is 50 - 100 = -50; a minimum offset of 0.1 would hold the cursor at -80
  // or further right.
  float x = rect.width * fillAmount - rect.width * pivot;
  if (fillAmount < minPercentOffset) x = rect.x + rect.width * minPercentOffset;
  // Tested after the lower limit, so this one wins if the two ranges overlap. In the same gauge a
  // maximum offset of 0.1 stops the cursor at 100 - 20 = 80.
  if (fillAmount > 1 - maxPercentOffset) {
    float end = pivot == 0 ? 1 : pivot;  // right for pivots at the left edge and in the middle
    x = rect.width * end - rect.width * maxPercentOffset;
  }
  ExtTransform::SetX(cursor, x, false);
}

void SetToFillAmountPositonX(const SceneObject* parent, SceneObject* cursor, const engine::Image& fill) {
  float width = GetRectWidth(parent);
  // The left end lies half a width before the pivot: 200 wide and filled to 0.75 gives -100 + 150
  // = 50.
  ExtTransform::SetX(cursor, width * -0.5f + width * fill.FillAmount(), false);
}

// A null element is logged and left alone. The order matters: the offsets are relative to the
// anchors, so the anchors go to the parent's corners first, and zero offsets then lay the edges on
// the parent's. Resetting the scale keeps an earlier one from making the element larger or smaller
// than that.
void MoveToParentAndFullStretch(engine::Ref<SceneObject> rt, SceneObject* parent) {
  if (!rt) return engine::LogWarning("null ? it shouldn't!");
  rt->SetParent(parent);
  rt->SetAnchors({0, 0}, {1, 1});
  SetStretchRect(rt.get(), {});
  rt->SetLocalScale(engine::Vector3::One());
}

}  // namespace zolvek::extension::runtime::ExtRect
