#include "engine/ui/build.hpp"

#include "engine/object/engine.hpp"

namespace engine {

// As large as it is on the canvas of the pictures, whatever the window is.
static Vector2 DesignedSize(const SceneObject* object) {
  Vector2 parent = object->Parent() ? DesignedSize(object->Parent()) : Vector2{kCanvasWidth, kCanvasHeight};
  return parent * (object->AnchorMax() - object->AnchorMin()) + object->SizeDelta();
}

namespace {
struct Span {
  float anchorFrom, anchorTo, from, to;
};
}  // namespace

// held: the part of the parent that the span keeps its distance to.
static Span SpanOf(float start, float size, float parentSize, float held) {
  if (size <= 0) return {0, 1, start, size};
  float from = start - parentSize * held;
  return {held, held, from, from + size};
}

void SetPlace(SceneObject* object, const Place& place) {
  Vector2 parent = object->Parent() ? DesignedSize(object->Parent()) : Vector2{kCanvasWidth, kCanvasHeight};
  float heldX = place.keep & Right ? 1 : place.keep & Center ? 0.5f : 0;
  float heldY = place.keep & Bottom ? 1 : place.keep & Middle ? 0.5f : 0;
  Span x = SpanOf(place.x, place.w, parent.x, heldX), y = SpanOf(place.y, place.h, parent.y, heldY);
  object->SetAnchors({x.anchorFrom, 1 - y.anchorTo}, {x.anchorTo, 1 - y.anchorFrom});
  object->SetOffsets({x.from, -y.to}, {x.to, -y.from});
}

SceneObject* Group(Parent parent, const Place& place, std::string_view name) {
  SceneObject* object = parent.object->AddChild(name);
  SetPlace(object, place);
  return object;
}

}  // namespace engine
