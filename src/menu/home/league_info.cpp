#include "menu/home/league_info.hpp"

#include "contracts/modes/league_displays.hpp"
#include "data/contents/data_service.hpp"
#include "engine/ui/button.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/shared/league_logo.hpp"
#include "ui/widgets/object_receive_animation.hpp"

namespace zolvek::ui::fightMenu {

namespace animate = extension::runtime::ui::animate;
using engine::Rgb;

static constexpr float kSeasonIconRoom = 74, kSeasonEdge = 28;

void SeasonCountdown::UpdateCurrentTimeTo(engine::TimeSpan time) {
  if (time <= engine::TimeSpan())
    _timerPrefix->ChangeDynamicKeyAndLoad("_HOME_SEASON_OVER", "Saison terminée");
  else
    _timerPrefix->ChangeDynamicKeyAndLoad("_HOME_SEASON_ENDS", "Fin de saison dans {0}",
                                          {_formatter.FormatTimeSpan(time)});
}

void SeasonCountdown::OnLayout() {
  float words = std::min(_timerPrefix->GetTextComponent()->PreferredWidth() + 1, 900.f);
  Owner()->SetSizeDelta({kSeasonIconRoom + words + kSeasonEdge, Owner()->Size().y});
}

void LeagueInfo::Build(const leagueDivision::LeagueSettings& settings) {
  if (!IsBuilt()) {
    Owner()->SetActive(true);
    _onInfoReceivedAnimation->Animate();
  }
  auto data = system::Get<AshvarKradel::Data::DataService>();
  engine::DateTime seasonEnd = engine::DateTime::FromUnixSeconds(double(settings.LeagueEndTime));
  _timeManager->Initialize(data.get(), seasonEnd);
  if (seasonEnd == data->ServerTime()) data->RetrieveData();

  _leagueName->SetText(settings.LeagueName);
  _leagueLogo->SetLeague(settings.League);
  _leagueLogo->Build(settings.AsyncIconDescriptor);
  _eloAmount = settings.EloAmount;
  if (_uncounted == 0 && !_eloText->IsAnimating()) _eloText->SetupValues(_eloAmount, _eloAmount);
}

void LeagueInfo::ShowPointsOfLastMatch(int32_t change) {
  _uncounted = change;
  _eloText->SetupValues(_eloAmount - change, _eloAmount);
  _eloReceive->_current->SetPosition(_leagueLogo->Owner()->Position());
  _eloReceive->_text->SetText((change > 0 ? "+" : "−") + std::to_string(std::abs(change)));
  _eloReceive->AddOnAnimationEnd({this, &LeagueInfo::CountPoints});
  _eloReceive->Build();
  _eloReceive->Animate();
}

void LeagueInfo::CountPoints() {
  _eloText->SetupValues(_eloAmount - std::exchange(_uncounted, 0), _eloAmount, 1.f);
  _eloText->Animate();
}

// ---- the scene

static void DrawNameShade(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Glow(r.Center(), {520, 150}, Rgb(0x1C5A60, 75));
}

static void DrawSeasonPlate(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, r.height / 2, Rgb(0x07222A, 62), Rgb(0x07222A, 62));
  painter.Icon(symbol::Time, {44, r.height / 2}, 34, palette::kBrass);
}

static SeasonCountdown* MakeSeasonCountdown(engine::Parent block, float y) {
  engine::Shape* plate =
      skin::Surface(block, {300, y, 480, 62, engine::Center | engine::Middle}, DrawSeasonPlate);
  plate->Owner()->SetName("season");
  auto* countdown = engine::Add<SeasonCountdown>(plate);
  countdown->_timerPrefix = DynamicText(
      skin::Label(plate, {kSeasonIconRoom, 0, -kSeasonEdge, 0}, {engine::Font::Bold, 32, Rgb(0xF3F7EE)}));
  return countdown;
}

static void AddPoints(LeagueInfo* block) {
  engine::Text* points = block->_leagueLogo->Medal().AddPoints();
  points->Owner()->SetName("league points");
  block->_eloText = engine::Add<animate::AnimateTextAmount>(points);
  block->_eloText->_text = points;
  block->_eloText->_ease = ease::Out();
  block->_eloReceive = BuildObjectReceiveAnimation(block);
  block->_eloReceive->SetupIcon(
      sprites::FromEmblem("league points", [](engine::Painter& painter, engine::Vector2 center, float size) {
        painter.Icon(symbol::Points, center + engine::Vector2{0, 5}, size, palette::kBrassDeepest);
        painter.Icon(symbol::Points, center, size, palette::kBrass, palette::kBrassLow);
      }));
  block->_eloReceive->_text->SetStyle(type::League);
  block->_eloReceive->_text->SetEdge(palette::kBrassDeepest, 5);
  block->_eloReceive->SetupTarget(points->Owner());
}

LeagueInfo* MakeLeagueInfo(engine::Parent page, const engine::Place& medal) {
  constexpr engine::Keep kMiddle = engine::Center | engine::Middle;
  float below = medal.y + medal.h;
  auto* block = engine::Make<LeagueInfo>(page, {}, "league");
  auto* fade = engine::Add<animate::alpha::AnimateAlpha>(block);
  fade->_toAnimate = engine::Add<engine::CanvasGroup>(block);
  fade->_initialAlpha = 0;
  fade->_finalAlpha = 1;
  fade->_timeAnimation = 0.26f;
  fade->_goBackToInitialPositionAtEnd = false;
  block->_onInfoReceivedAnimation = fade;

  engine::Shape* shade = skin::Surface(block, {180, below + 60, 720, 92, kMiddle}, DrawNameShade);
  shade->SetTakesTaps(false);
  block->_leagueName = skin::Label(shade, {}, type::League, {}, engine::Align::Center);
  block->_leagueName->SetShadow(Rgb(0x0A3038, 55), 3);
  block->_timeManager = MakeSeasonCountdown(block, below + 164);

  block->_leagueLogo = MakeLeagueLogo(block, medal);
  block->_leagueLogo->Owner()->SetName("league medal");
  block->_leagueButton = engine::Add<engine::Button>(block->_leagueLogo.get());
  AddPoints(block);
  block->Owner()->SetActive(false);
  return block;
}

}  // namespace zolvek::ui::fightMenu
