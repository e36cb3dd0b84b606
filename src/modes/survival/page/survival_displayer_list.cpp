#include "modes/survival/page/survival_displayer_list.hpp"

#include "engine/controls/button.hpp"
#include "modes/survival/page/survival_scenery.hpp"
#include "skin/blocks/tick.hpp"
#include "skin/palette.hpp"
#include "system/images/async_sprite.hpp"
#include "system/sounds/click.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::ui::survival {

using namespace palette;
using engine::Painter;
using engine::Rect;
using engine::State;

static constexpr float kStepOfTrail = 142, kStone = 76;
static constexpr int32_t kDaysBesideTheMiddle = 3;

// ---- a day. Selected ones are validated.

static void DrawPath(Painter& painter, Rect r, State state) {
  engine::Color color = state.look == State::Selected ? kBrassLow : Rgb(0x0A222B);
  painter.Fill(r, color, color, color, color);
}

static void DrawStone(Painter& painter, Rect r, State state) {
  bool isWon = state.look == State::Selected;
  painter.Disc(r.Center(), r.width / 2, isWon ? kBrass : Rgb(0x14404C), isWon ? kBrassLow : Rgb(0x0B2832));
  painter.Ring(r.Center(), r.width / 2, 3, isWon ? kBrassLow : Rgb(0x4F8E8C),
               isWon ? kBrassDark : Rgb(0x2C5C62));
}

static void DrawGiftStand(Painter& painter, Rect r, State) {
  painter.Glow({r.width / 2, 74}, 84, Rgb(0xFFD873, 34));
  painter.Line({r.width / 2, r.height - 22}, {r.width / 2, r.height}, 4, Rgb(0xDDAE58, 70));
}

void SurvivalDayDisplayer::AddContents(BoosterOpener showBigBooster) {
  _showBigBooster = std::move(showBigBooster);
  _path = skin::Surface(this, {0, 205, 0, 10}, DrawPath);
  _gift = skin::Surface(this, {0, 0, 0, 170}, DrawGiftStand)->Owner();
  _gift->SetName("gift");
  _gift->Add<engine::Button>()->_clicked.Add(this, &SurvivalDayDisplayer::ClicOnGift);
  _booster = MakeAsyncSprite(_gift.get(), {1, 4, 140, 140});
  _stone = skin::Surface(this, {(kStepOfTrail - kStone) / 2, 172, kStone, kStone}, DrawStone);
  _dayText = skin::Label(_stone.get(), {}, type::Amount, {}, engine::Align::Center);
  _greenCheck = skin::MakeTick(_stone.get(), {50, 46, 38, 38})->Owner();
}

void SurvivalDayDisplayer::Replenish(const SurvivalDayInfo& view) {
  _view = view;
  Owner()->SetName(view.Day < 0 ? "end" : "day " + std::to_string(view.Day));
  State look = view.isValidated ? State::Selected : State::Up;
  _path->SetState(look);
  _stone->SetState(look);
  _stone->Owner()->SetActive(view.Day >= 0);
  _dayText->SetText(std::to_string(view.Day));
  _dayText->SetColor(view.isValidated ? kInkOnBrass : kIvory);
  _greenCheck->SetActive(view.isValidated);
  _gift->SetActive(view.HasBooster);
  if (view.HasBooster) _booster->SetImage(view.BoosterAsyncImageDescriptor);
}

void SurvivalDayDisplayer::ClicOnGift() {
  system::sounds::PlayClick();
  _showBigBooster(_view.BoosterId);
}

// ---- all of them

std::vector<SurvivalDayInfo> SurvivalDisplayerList::DayViews(int32_t validatedDay,
                                                             const std::vector<SurvivalReward>& rewards) {
  std::vector<SurvivalDayInfo> days{{.isValidated = validatedDay > 0}};
  for (int32_t day = 1; day <= WIN_SLOT_COUNT; ++day) {
    auto reward = std::ranges::find(rewards, day, &SurvivalReward::RequiredWins);
    if (reward == rewards.end())
      days.push_back({.Day = day, .isValidated = validatedDay >= day});
    else
      days.push_back({true, reward->GetUrlDescriptorAsyncSprite(), reward->Id, day, validatedDay >= day});
  }
  days.push_back({.isValidated = validatedDay >= WIN_SLOT_COUNT - 1});
  return days;
}

// The list runs from right to left.
void SurvivalDisplayerList::Build(int32_t validatedDay, const std::vector<SurvivalReward>& rewards) {
  _validatedDay = std::clamp(validatedDay, 0, WIN_SLOT_COUNT);
  std::vector<SurvivalDayInfo> days = DayViews(validatedDay, rewards);
  std::ranges::reverse(days);
  _carousel->SetElementsToDisplay(std::move(days));
}

void SurvivalDisplayerList::BuildCarousel() {
  _carousel->SetupCarousel();
  _carousel->ScrollToElementAtIndex(WIN_SLOT_COUNT + 1 - _validatedDay - kDaysBesideTheMiddle);
}

SurvivalDisplayerList* MakeSurvivalTrail(engine::Parent parent, BoosterOpener showBigBooster) {
  engine::Shape* panel = skin::Surface(parent, {}, DrawNightPanel);
  panel->Owner()->SetName("trail");
  skin::Label(panel, {32, 16, -32, 56}, type::Second,
              {"_SURVIVAL_TRAIL", "Chaque victoire te fait avancer d’un jour"}, engine::Align::Center);
  auto* trail = engine::Add<SurvivalDisplayerList>(panel);
  trail->_showBigBooster = std::move(showBigBooster);
  trail->_carousel =
      carousel::MakeList<SurvivalCarousel>(panel, {3, 76, -3, 276}, [trail](engine::Parent list) {
        auto* day = engine::Make<SurvivalDayDisplayer>(list, {0, 0, kStepOfTrail, 276});
        day->AddContents({trail, &SurvivalDisplayerList::ShowBooster});
        return day;
      });
  return trail;
}

}  // namespace zolvek::ui::survival
