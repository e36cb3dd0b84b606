#include "ui/lists/records/zk_scroll_list_content.hpp"

#include <utility>

#include "engine/object/scene_object.hpp"
#include "engine/render/painter.hpp"

void Outline::OnDraw(engine::Painter& painter, engine::Rect own) {
  painter.Outline(own, radius, thickness, color);
}

void ZKScrollListContent::enableOutline(bool _enable) {
  if (std::exchange(outlineEnabled, _enable) != _enable) SwitchOutlines();
}

// New items bring their outlines switched on.
void ZKScrollListContent::OnLayout() {
  if (!outlineEnabled) SwitchOutlines();
}

void ZKScrollListContent::SwitchOutlines() {
  for (Outline* outline : Owner()->GetAll<Outline>(true)) outline->SetEnabled(outlineEnabled);
}
