#include "menu/rate/rate_popup.hpp"

#include "contracts/menu/scenes.hpp"
#include "engine/render/painter.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using namespace palette;

void RateUIController::Note(const char* answer) {
  system::sounds::PlayClick();
  engine::LogInfo(answer);
  ui::Run(_noteAction);
}

// In a slight arch, the middle one the largest.
static void DrawFiveStars(engine::Painter& painter, engine::Rect r, engine::State) {
  for (float place : {-2.f, -1.f, 0.f, 1.f, 2.f}) {
    engine::Vector2 center = r.Center() + engine::Vector2{place * 152, place * place * 7};
    float size = 150 - std::abs(place) * 17;
    painter.Icon(symbol::Points, center + engine::Vector2{0, 6}, size, kBrassDark);
    painter.Icon(symbol::Points, center, size, Rgb(0xFFD764), Rgb(0xE0A02E));
  }
}

void BuildRateScene(engine::SceneBuilder& scene) {
  auto [controller, view, paper, frame] = ui::AddPopup<RateUIController>(
      scene, RateScene(),
      {.height = 720, .medal = symbol::Points, .title = {"_RATE_TITLE", "Tu aimes le jeu ?"}});
  controller->_noteAction = ui::controller::SceneController::ToHide(RateScene());
  skin::Surface(paper, {56, 260, -56, 190}, DrawFiveStars);
  skin::MakeButton(paper, {56, 528, 392, 136}, skin::Kind::Paper, {"_RATE_FOUR", "4 ou moins"})
      ->_clicked.Add(controller, &RateUIController::Rate4Stars);
  skin::MakeButton(paper, {472, 528, 392, 136}, skin::Kind::Green, {"_RATE_FIVE", "5 étoiles"})
      ->_clicked.Add(controller, &RateUIController::Rate5Stars);
}

}  // namespace zolvek::controller
