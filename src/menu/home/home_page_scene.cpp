#include "contracts/clans/scenes.hpp"
#include "contracts/collection/scenes.hpp"
#include "contracts/friends/scenes.hpp"
#include "contracts/menu/scenes.hpp"
#include "contracts/modes/scenes.hpp"
#include "menu/home/fight_page_ui_controller.hpp"
#include "menu/home/league_info.hpp"
#include "menu/home/pub_container.hpp"
#include "skin/blocks/badge.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/button.hpp"
#include "skin/home_scenery.hpp"
#include "system/screens/frames/frames.hpp"
#include "ui/animation/usual.hpp"

namespace zolvek::controller {

using Home = FightPageUIController;
using ui::controller::SceneController;

static void SetOpeners(Home* home) {
  home->_clicOnLeagueNormal = SceneController::ToShow(LeagueRankingScene());
  home->_clicOnLeagueList = SceneController::ToShow(LeagueDivisionsScene());
  home->_clickOnQuests = SceneController::ToShow(ClanQuestsScene());
  home->_clickOnFriends = SceneController::ToShow(FriendsScene());
  home->_clicOnLastFight = SceneController::ToShow(PastGamesScene());
  home->_clickOnSettings = SceneController::ToShow(OptionsScene());
  home->_clickOnMailbox = SceneController::ToShow(MailboxScene());
  home->_cardCollectionOverviewOpener = SceneController::ToShow(CardDetailScene());
  home->_leaguePopupOpener = SceneController::ToShow(LeagueMoveScene());
}

// The sky is pale where the lowest captions stand, so it darkens towards both edges.
static void DrawEdgeShades(engine::Painter& painter, engine::Rect r, engine::State) {
  for (float x : {40.f, r.width - 40})
    painter.Glow({x, r.height / 2}, {330, r.height / 2}, engine::Rgb(0x14505A, 88));
}

// Three on each side of the medal.
static void AddRoundButtons(engine::Parent page, Home* home) {
  constexpr engine::Keep kLeft = engine::TopLeft, kRight = engine::Right;
  auto add = [&](engine::Keep side, int line, char32_t icon, const skin::Words& words,
                 void (Home::*action)()) {
    engine::Place place{side == kLeft ? 32.f : 928.f, 262 + 194 * float(line), 120, 120, side};
    skin::IconButton round = skin::MakeRoundButton(page, place, icon, words);
    engine::SetPlace(round.caption->Owner(), {-26, 128, 172, 40});  // within the screen
    round.caption->SetEdge(engine::Rgb(0x0B3640, 45), 2);
    round->_clicked.Add(home, action);
    return round.button;
  };
  home->View()._friendNotification =
      skin::AddBadge(add(kLeft, 0, symbol::Friends, {"_HOME_FRIENDS", "Amis"}, &Home::ClicOnFriends));
  home->View()._mailNotification =
      skin::AddBadge(add(kLeft, 1, symbol::Mail, {"_HOME_MAIL", "Courrier"}, &Home::OpenMailbox));
  add(kLeft, 2, symbol::League, {"_HOME_RANKING", "Classement"}, &Home::ClicOnLeagueNormal);
  add(kRight, 0, symbol::History, {"_HOME_HISTORY", "Historique"}, &Home::ClicOnLastFights);
  add(kRight, 1, symbol::Settings, {"_HOME_SETTINGS", "Réglages"}, &Home::ClickOnSettings);
  add(kRight, 2, symbol::Quests, {"_HOME_QUESTS", "Quêtes"}, &Home::ClicOnQuests);
}

static void DrawFightGlow(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Glow(r.Center(), {620, 230}, engine::Rgb(0x9AD35A, 18));
}

static void AddFightButton(engine::Parent page, Home* home) {
  constexpr engine::Place kPlace{150, 1408, 780, 196, engine::Center | engine::Bottom};
  skin::Surface(page, kPlace, DrawFightGlow)->SetTakesTaps(false);
  skin::PushButton fight =
      skin::MakeButton(page, kPlace, skin::Kind::Green, {"_HOME_FIGHT", "COMBATTRE"}, symbol::Fight);
  fight->_clicked.Add(home, &Home::OnFightButtonClick);

  home->_firstOpenAnimation = ui::usual::SpringFrom(fight->Owner(), 0.85f, 0.35f);
}

void BuildHomePageScene(engine::SceneBuilder& scene) {
  constexpr engine::Place kMedal{340, 340, 400, 400, engine::Center | engine::Middle};
  auto [home, view, page, frame] =
      ui::AddTab<Home>(scene, HomePageScene(), ui::controller::MenuPages::FIGHT, look::BareHomeSky);
  SetOpeners(home);
  engine::SceneObject* scenery = engine::Group(frame);  // stays in place when the page slides
  scenery->SetSiblingIndex(frame->_sheet->SiblingIndex());
  view->_turningRays = skin::MakeTurningRays(scenery, kMedal)->Get<skin::SlowTurn>();
  skin::Surface(scenery, {0, 420, 0, 660}, DrawEdgeShades);
  skin::Surface(scenery, {}, look::HomeHills);
  view->_leagueInfo = ui::fightMenu::MakeLeagueInfo(page, kMedal);
  view->_leagueInfo->_leagueButton->_clicked.Add(home, &Home::ClicOnLeagueList);
  AddRoundButtons(page, home);
  AddFightButton(page, home);
  view->_pubContainer =
      ui::banner::MakePubContainer(page, {32, 1078, 1016, 230, engine::Center | engine::Bottom});
  view->_pubContainer->_button->_clicked.Add(home, &Home::OnPubButtonClicked);
}

}  // namespace zolvek::controller
