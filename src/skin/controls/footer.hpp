#pragma once
#include <array>

#include "engine/controls/button.hpp"
#include "engine/layout/layout_element.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/badge.hpp"
#include "skin/blocks/label.hpp"

namespace skin {

inline constexpr float kFooterHeight = 168, kFooterTabWidth = 195, kSelectedTabWidth = 300;
inline constexpr float kFooterIconRise = 42;  // of the selected tab's

// The wider a tab is, the more it looks selected: its plate rises, its icon grows and turns to brass.
struct FooterTab {
  engine::Button* button;
  engine::LayoutElement* width;
  engine::Graphic* icon;            // its colour tints it; its object is free to be moved
  engine::SceneObject* iconHolder;  // to raise when selected
  Text* label;
  engine::CanvasGroup* labelFade;  // 0 at first
  Badge* badge;
};

// At the foot of its parent: shop, cards, fight, survival, clan.
std::array<FooterTab, 5> MakeFooter(Parent parent);

}  // namespace skin
