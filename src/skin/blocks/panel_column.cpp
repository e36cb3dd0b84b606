/*
 * Stacks panels down a page, keeping the top of the next one in _next.
 */
#include "skin/blocks/panel_column.hpp"

#include "skin/look.hpp"

namespace skin {

engine::SceneObject* PanelColumn::Add(float height, const Words& title) {
  constexpr float kGap = 24;
  Shape* panel = Surface(_page, {32, _next, -32, height}, look::Panel);
  if (title != Words()) Label(panel, {32, 24, -32, 56}, type::PanelTitle, title);
  // The gap follows the last panel too, so End includes it.
  _next += height + kGap;
  return panel->Owner();
}

}  // namespace skin
