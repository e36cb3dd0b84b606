#include "modes/daily/calendar/bonus_day.hpp"

#include <ranges>

#include "engine/layout/layout_group.hpp"
#include "engine/ui/image.hpp"
#include "modes/daily/calendar/bonus_day_ui_controller.hpp"
#include "skin/blocks/popup.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/blocks/tick.hpp"
#include "skin/controls/scroller.hpp"
#include "skin/palette.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::bonusDay {

using namespace palette;
using engine::Align;
using engine::Font;
using engine::Painter;
using engine::Rect;
using engine::State;

static constexpr int32_t kDaysInRow = 5;
static constexpr float kDayWidth = 150, kDayHeight = 200, kDayGap = 14, kDaysTop = 670, kDaysEdge = 18;
static constexpr float kPinsHeight = 110;

// ---- a day

static void DrawDayToCome(Painter& painter, Rect r, State) {
  painter.Box(r, 24, Rgb(0xB79C67, 16), Rgb(0xB79C67, 26));
  painter.Outline(r, 24, 3, kPaperLine, kPaperLine);
}

static void DrawReachedDay(Painter& painter, Rect r, State) {
  painter.Box(r, 24, Rgb(0xE4F1C6), Rgb(0xC5DF9B));
  painter.Outline(r, 24, 4, kGreen, kGreenLow);
}

static void DrawBonusDay(Painter& painter, Rect r, State) {
  painter.Box(r, 24, kBrass, kBrassLow);
  painter.Outline(r, 24, 4, kBrassLow, kBrassDark);
}

void BonusProduct::Build(const BonusProductInfo& bonus, int64_t day, bool isValidated, bool isLastOne) {
  Owner()->SetName("day " + std::to_string(day));
  _dayTextParser->ChangeDynamicKeyAndLoad("_DAILY_DAY", "Jour {0}", {std::to_string(day)});
  _bonusAmount->SetText(std::to_string(bonus.Amount));
  _checkMarkValidated->SetActive(isValidated);
  _background->SetRecipe(isValidated ? DrawReachedDay : isLastOne ? DrawBonusDay : DrawDayToCome);
}

static BonusProduct* BuildDayCell(engine::Parent grid) {
  engine::Shape* face = skin::Surface(grid, {0, 0, kDayWidth, kDayHeight}, DrawDayToCome);
  auto* cell = engine::Add<BonusProduct>(face);
  cell->_background = face;
  cell->_dayTextParser =
      DynamicText(skin::Label(face, {8, 14, -8, 40}, {Font::Bold, 28, kSoftInk}, {}, Align::Center));
  engine::Make<engine::Image>(face, {39, 60, 72, 72})->SetSprite(sprites::Coin());
  cell->_bonusAmount = skin::Label(face, {8, 138, -8, 48}, {Font::Black, 38, kInk}, {}, Align::Center);
  cell->_bonusAmount->Owner()->SetName("amount");
  cell->_checkMarkValidated = skin::MakeTick(face, {88, 90, 46, 46})->Owner();
  return cell;
}

// ---- a seal

void PinProduct::Build(const PinProductInfo& pin) {
  _icon->SetSprite(pin.Icon);
  _icon->SetEnabled(pin.Icon != nullptr);
  SetPinAmount(pin.Amount);
}

void PinProduct::SetPinAmount(int32_t amount) {
  _pinAmount->SetText(std::to_string(amount));
}

static PinProduct* BuildPin(engine::Parent row) {
  auto* pin = engine::Make<PinProduct>(row, {0, 0, 180, 96}, "seal");
  pin->_icon = engine::Make<engine::Image>(pin, {0, 0, 96, 96});
  pin->_pinAmount = skin::Label(pin, {104}, {Font::Black, 40, kInk});
  return pin;
}

// ---- the whole

void BonusDay::Build(const BonusDayInfo& bonusDayInfo) {
  _acceptButton->SetActive(true);
  FillRows(_pinsList, bonusDayInfo.Pins, BuildPin);
  BuildDays(bonusDayInfo);
  _todayGiftAmountText->SetText(std::to_string(bonusDayInfo.GetCurrentDayAmount()));
  _tomorrowGiftAmountText->SetText(std::to_string(bonusDayInfo.GetNextDayAmount()));
}

// The paper makes room for a second row of days, and for seals. A longer calendar scrolls.
void BonusDay::BuildDays(const BonusDayInfo& info) {
  constexpr float kRow = kDayHeight + kDayGap;
  auto days = int32_t(info.Bonus.size());
  FillRows(_bonusList->_content, std::views::iota(0, days), BuildDayCell, [&](BonusProduct& cell, int32_t i) {
    cell.Build(info.Bonus[i], info.DayOf(i), info.IsDayValidated(i), info.IsBonusDay(i));
  });
  int32_t rows = (days + kDaysInRow - 1) / kDaysInRow;
  float shown = rows > 1 ? 2 * kRow : kRow;
  engine::SetPlace(_bonusList->Owner(), {kDaysEdge, kDaysTop, -kDaysEdge, shown});
  skin::SetContentLength(_bonusList.get(), float(rows) * kRow);
  _paper->SetSize({skin::kPopupWidth, kHeight + shown - kRow - (info.Pins.empty() ? kPinsHeight : 0)});
}

void BonusDay::ObtainGift() {
  system::sounds::PlayClick();
  _controller->AcceptReward(_origin.get());
}

static void DrawHeapOfCoins(Painter& painter, Rect r, State) {
  engine::Vector2 middle = r.Center();
  symbol::DrawCoin(painter, middle + engine::Vector2{-104, 34}, 150);
  symbol::DrawCoin(painter, middle + engine::Vector2{104, 34}, 150);
  painter.Glow(middle + engine::Vector2{0, 14}, 150, Rgb(0x4E3414, 70));
  symbol::DrawCoin(painter, middle, 220);
}

void BonusDay::AddContents(engine::Parent paper) {
  skin::MakeRaysOnPaper(paper, {210, 160, 500, 500});
  _origin = skin::Surface(paper, {340, 290, 240, 240}, DrawHeapOfCoins)->Owner();
  _todayGiftAmountText = skin::Label(paper, {56, 548, -56, 92}, {Font::Black, 76, kInk}, {}, Align::Center);
  _todayGiftAmountText->Owner()->SetName("today");

  _bonusList = skin::MakeScrollView(paper, {kDaysEdge, kDaysTop, -kDaysEdge, kDayHeight}, 0);
  auto* grid = _bonusList->_content->Add<engine::GridLayout>();
  grid->SetCell({kDayWidth, kDayHeight});
  grid->SetColumns(kDaysInRow);
  grid->SetSpacing(kDayGap);
  grid->SetAlignment({0.5f, 0});

  auto* pins = engine::Make<engine::HorizontalLayout>(paper, {56, 916, -56, 96, engine::Bottom});
  pins->SetAlignment({0.5f, 0});
  pins->SetSpacing(20);
  _pinsList = pins->Owner();

  engine::SceneObject* tomorrow = engine::Group(paper, {56, 1040, -56, 60, engine::Bottom});
  skin::Label(tomorrow, {0, 0, 400, 0}, {Font::Bold, 38, kSoftInk}, {"_DAILY_TOMORROW", "Demain"},
              Align::Right);
  engine::Make<engine::Image>(tomorrow, {418, 6, 48, 48})->SetSprite(sprites::Coin());
  _tomorrowGiftAmountText = skin::Label(tomorrow, {476}, {Font::Black, 38, kSoftInk});
  _tomorrowGiftAmountText->Owner()->SetName("tomorrow");

  auto accept = skin::MakeButton(paper, {56, kHeight - 192, -56, 136, engine::Bottom}, skin::Kind::Green,
                                 {"_DAILY_COLLECT", "Récupérer"});
  accept->_clicked.Add(this, &BonusDay::ObtainGift);
  _acceptButton = accept->Owner();
}

}  // namespace zolvek::ui::bonusDay
