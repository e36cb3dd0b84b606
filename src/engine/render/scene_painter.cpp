#include "engine/render/scene_painter.hpp"

#include <algorithm>
#include <cmath>

#include "engine/base/log.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/painter.hpp"

namespace engine {

static constexpr float kOverhang = 200;  // units that a shadow or glow may reach beyond its rectangle

Vector2 View::ToCanvas(Vector2 pixel) const {
  return {(pixel.x - offset.x) / pixelsPerUnit, canvas.y - (pixel.y - offset.y) / pixelsPerUnit};
}

Vector2 View::ToPixels(Vector2 point) const {
  return {offset.x + point.x * pixelsPerUnit, offset.y + (canvas.y - point.y) * pixelsPerUnit};
}

View FitCanvas(int width, int height) {
  View view{std::max(width, 1), std::max(height, 1)};
  view.pixelsPerUnit = std::min(float(view.width) / kCanvasWidth, float(view.height) / kCanvasHeight);
  view.canvas = {kCanvasWidth, std::max(kCanvasHeight, float(view.height) / view.pixelsPerUnit)};
  view.offset.x = std::floor((float(view.width) - kCanvasWidth * view.pixelsPerUnit) / 2);
  return view;
}

static bool IsOutside(const Painter& painter, Vector2 size) {
  Clip bounds = painter.BoundsOf({0, 0, size.x, size.y});
  float overhang = kOverhang * painter.PixelsPerUnit();
  return bounds.right + overhang < painter.clip.left || bounds.left - overhang > painter.clip.right ||
         bounds.bottom + overhang < painter.clip.top || bounds.top - overhang > painter.clip.bottom;
}

static void Paint(const SceneObject& object, Painter& painter, const Affine& parentToPixels);

static void PaintWithChildren(const SceneObject& object, Painter& painter, const Affine& parentToPixels) {
  Affine toPixels = parentToPixels * object.LocalToParent();
  Rect rect = object.LocalRect();
  Clip clip = painter.clip;
  float alpha = painter.alpha;
  Color tint = painter.tint;
  bool grey = painter.grey;

  Affine fromTopLeft = toPixels * Affine{1, 0, 0, -1, rect.x, rect.Top()};
  painter.toPixels = fromTopLeft;
  if (!object.Children().empty() || !IsOutside(painter, rect.Size())) {
    for (auto& component : object.Components())
      if (component->Handles(Overrides::Draw)) Guard("OnBeginDraw", [&] { component->OnBeginDraw(painter); });
    for (auto& component : object.Components())
      if (component->Handles(Overrides::Draw) && painter.alpha > 0) {
        Guard("OnDraw", [&] { component->OnDraw(painter, {0, 0, rect.width, rect.height}); });
        painter.toPixels = fromTopLeft;
      }
  }
  if (painter.alpha > 0 && !painter.clip.IsEmpty())
    for (const SceneObject* child : object.Children()) Paint(*child, painter, toPixels);

  painter.clip = clip;
  painter.alpha = alpha;
  painter.tint = tint;
  painter.grey = grey;
}

// What is scaled is usually on its way, and its letters and corners are stretched. A static object stays at
// its scale, so they are drawn for that size.
static void Paint(const SceneObject& object, Painter& painter, const Affine& parentToPixels) {
  if (!object.IsShown()) return;
  float scale = object.LocalScale().x;
  if (!object.IsStatic() || scale == 1 || scale <= 0)
    return PaintWithChildren(object, painter, parentToPixels);
  Painter sharp(painter.List(), painter.PixelsPerUnit() * scale);
  sharp.clip = painter.clip;
  sharp.alpha = painter.alpha;
  sharp.tint = painter.tint;
  sharp.grey = painter.grey;
  PaintWithChildren(object, sharp, parentToPixels);
}

void PaintScenes(DrawList& list, const View& view) {
  Painter painter(list, view.pixelsPerUnit);
  float scale = view.pixelsPerUnit;
  float right = view.offset.x + std::ceil(view.canvas.x * scale);
  painter.clip = {view.offset.x, view.offset.y, std::min(right, float(view.width)), float(view.height)};
  Affine canvasToPixels{scale, 0, 0, -scale, view.offset.x, view.offset.y + view.canvas.y * scale};
  for (const SceneObject* root : Engine::Current().DrawOrder()) Paint(*root, painter, canvasToPixels);
}

}  // namespace engine
