#include "modes/survival/page/survival_popups.hpp"

#include "skin/blocks/icon.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "system/images/async_sprite.hpp"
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
  _booster->SetImage("boosters", std::to_string(id));
  Open();
}

void BoosterZoom::ShowBoosterOverview() {
  system::sounds::PlayClick();
  _openBoosterOverview(_boosterId);
}

// No paper hides the page's words, so the night does.
static void DrawDeepNight(engine::Painter& painter, engine::Rect r, engine::State) {
  const engine::Color top = engine::Rgb(0x070C1C), bottom = engine::Rgb(0x07191F);
  painter.Fill(r, top, top, bottom, bottom);
  painter.Glow({r.width / 2, r.height * 0.36f}, r.width * 0.8f, engine::Rgb(0x2F5F74, 70));
}

// Header and footer lie over it, so its cross stands beside the picture.
BoosterZoom* MakeBoosterZoom(engine::Parent page) {
  auto [body, frame] = MakeInnerPopup(page);
  engine::SetPlace(frame->_leaveButton->Owner(), {880, 440, 104, 104, engine::Middle});
  auto* zoom = engine::Add<BoosterZoom>(frame);
  zoom->_canvasSceneObject = frame->Owner();
  skin::Surface(body, {-60, -120, 1200, 3000}, DrawDeepNight)->SetTakesTaps(false);
  skin::MakeRays(body, {40, 340, 1000, 1000, engine::Middle});
  zoom->_booster = MakeAsyncSprite(body, {240, 540, 600, 600, engine::Middle});
  skin::MakeButton(body, {290, 1240, 500, 124, engine::Middle}, skin::Kind::Paper,
                   {"_BOOSTER_CONTENTS", "Contenu"})
      ->_clicked.Add(zoom, &BoosterZoom::ShowBoosterOverview);
  return zoom;
}

}  // namespace zolvek::ui::survival
