/*
 * Shows how long the season still runs, on a rounded plate that fits its text. Time updates reach
 * the label only when the formatter has news, and each layout pass sizes the plate to the words.
 */
#include "ui/shared/season_countdown.hpp"

#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui {

using engine::Rgb;

// The label's margins on the left and right. OnLayout adds the same two to the text width, so both
// places must keep using them.
static constexpr float kSeasonIconRoom = 74, kSeasonEdge = 28;

void SeasonCountdown::UpdateCurrentTimeTo(engine::TimeSpan time) {
  if (!_formatter.HasNewsFor(time)) return;
  // Zero counts as over, as does a negative time.
  if (time <= engine::TimeSpan())
    _timerPrefix->ChangeDynamicKeyAndLoad("_HOME_SEASON_OVER", "Saison terminée");
  else
    _timerPrefix->ChangeDynamicKeyAndLoad("_HOME_SEASON_ENDS", "Fin de saison dans {0}",
                                          {_formatter.FormatTimeSpan(time)});
}

void SeasonCountdown::OnLayout() {
  // Words 400 wide make a plate of 74 + 401 + 28 = 503. The cap holds the plate to 1002 at most.
  float words = std::min(_timerPrefix->GetTextComponent()->PreferredWidth() + 1, 900.f);
  Owner()->SetSizeDelta({kSeasonIconRoom + words + kSeasonEdge, Owner()->Size().y});
}

static void DrawSeasonPlate(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, r.height / 2, Rgb(0x07222A, 62), Rgb(0x07222A, 62));
  painter.Icon(symbol::Time, {44, r.height / 2}, 34, palette::kBrass);
}

SeasonCountdown* MakeSeasonCountdown(engine::Parent parent, float y, engine::Keep keep) {
  // The width of 480 only lasts until OnLayout measures the words.
  engine::Shape* plate = skin::Surface(parent, {300, y, 480, 62, engine::Center | keep}, DrawSeasonPlate);
  plate->Owner()->SetName("season");
  auto* countdown = engine::Add<SeasonCountdown>(plate);
  countdown->_timerPrefix = DynamicText(
      skin::Label(plate, {kSeasonIconRoom, 0, -kSeasonEdge, 0}, {engine::Font::Bold, 32, Rgb(0xF3F7EE)}));
  return countdown;
}

}  // namespace zolvek::ui
