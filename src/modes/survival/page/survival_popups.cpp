#include "modes/survival/page/survival_popups.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::survival {

void SurvivalMenuTutorial::OpenTuto() {
  system::sounds::PlayClick();
  Open();
}

SurvivalMenuTutorial* MakeSurvivalRules(engine::Parent page) {
  constexpr struct {
    char32_t symbol;
    skin::Words words;
  } kRules[] = {
      {symbol::Cards,
       {"_SURVIVAL_RULE_DECK", "Choisis cinq héros : ils seront ton deck pour toute la saison."}},
      {U'♥',
       {"_SURVIVAL_RULE_LIVES", "Chaque défaite coûte une vie. Après la troisième, tes héros se reposent."}},
      {symbol::Shop,
       {"_SURVIVAL_RULE_REWARDS", "À la fin de la saison, tu reçois les boosters des jours atteints."}},
  };
  auto [paper, frame] = MakeInnerPopup(
      page, {.height = 880, .medal = symbol::Survival, .title = {"_SURVIVAL_RULES", "Règles de la survie"}});
  float y = 250;
  for (auto& rule : kRules) {
    auto* icon =
        skin::MakeIcon(paper, {68, y + 48, 84, 84}, rule.symbol, palette::kBrassLow, palette::kBrassDark);
    icon->SetHole(palette::kPaper);
    skin::Paragraph(paper, {192, y, -56, 180}, type::PopupText, rule.words, engine::Align::Left)
        ->SetAlign(engine::Align::Left, engine::VerticalAlign::Middle);
    y += 190;
  }
  auto* rules = engine::Add<SurvivalMenuTutorial>(frame);
  rules->_canvasSceneObject = frame->Owner();
  return rules;
}

void BoosterZoom::ShowBoosterWithId(int32_t id) {
  _boosterId = id;
  _window.Show(id, 0);
  Open();
}

void BoosterZoom::ShowBoosterOverview() {
  system::sounds::PlayClick();
  _openBoosterOverview(_boosterId);
}

BoosterZoom* MakeBoosterZoom(engine::Parent page) {
  auto [paper, frame] = MakeInnerPopup(page, {.height = 900, .medal = symbol::Survival});
  auto* zoom = engine::Add<BoosterZoom>(frame);
  zoom->_canvasSceneObject = frame->Owner();
  zoom->_window = MakeBoosterWindow(paper, 116);
  skin::MakeButton(paper, {56, 708, -56, 136}, skin::Kind::Green, {"_BOOSTER_CONTENTS", "Contenu"})
      ->_clicked.Add(zoom, &BoosterZoom::ShowBoosterOverview);
  return zoom;
}

}  // namespace zolvek::ui::survival
