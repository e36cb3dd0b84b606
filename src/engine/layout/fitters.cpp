#include "engine/layout/fitters.hpp"

#include <algorithm>

#include "engine/layout/layout_element.hpp"

namespace engine {

ContentSizeFitter::~ContentSizeFitter() = default;
AspectRatioFitter::~AspectRatioFitter() = default;

// Grows away from the edge or centre that the object keeps its distance to.
static void Resize(SceneObject* object, Vector2 size) {
  Vector2 held = (object->AnchorMin() + object->AnchorMax()) * 0.5f;
  Vector2 growth = size - object->Size();
  if (growth.Length() < 0.01f) return;
  object->SetSize(size);
  object->SetAnchoredPosition(object->AnchoredPosition() + growth * (object->Pivot() - held));
}

void ContentSizeFitter::OnLayout() {
  auto* content = Get<IPreferredSize>();
  if (!content) return;
  Vector2 size = Owner()->Size();
  if (_width) size.x = content->PreferredWidth();
  if (_height) size.y = content->PreferredHeight(size.x);
  Resize(Owner(), size);
}

void AspectRatioFitter::OnLayout() {
  if (_ratio <= 0 || !Owner()->Parent()) return;
  Vector2 room = Owner()->Parent()->Size();
  Vector2 half = Vector2{std::max(room.x, room.y * _ratio), std::max(room.y, room.x / _ratio)} * 0.5f;
  Owner()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  Owner()->SetOffsets(-half, half);
}

}  // namespace engine
