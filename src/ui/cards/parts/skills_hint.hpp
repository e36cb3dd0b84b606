#pragma once
#include "skin/blocks/label.hpp"

namespace zolvek::ui::card {

// The line, over or under a big card, which tells that a tap explains its skills.
inline engine::SceneObject* MakeSkillsHint(engine::Parent screen, float y) {
  return skin::Label(screen, {56, y, -56, 52, engine::Middle}, type::PanelText,
                     {"_CARD_SKILLS_HINT", "Touche les compétences pour voir leur effet"},
                     skin::Align::Center)
      ->Owner();
}

}  // namespace zolvek::ui::card
