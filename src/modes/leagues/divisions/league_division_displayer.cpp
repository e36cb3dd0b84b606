#include "modes/leagues/divisions/league_division_displayer.hpp"

#include "modes/leagues/divisions/current_league_division.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::leagueDivision {

// The list is climbed from below, so the title of a group stands under its lowest league.
static constexpr float kGroupTitleHeight = 108;

static void DrawOwnLeague(engine::Painter& painter, engine::Rect r, engine::State state) {
  painter.Shadow(r, 32, 26, palette::Rgb(0xDDAE58, 40));
  look::Panel(painter, r, state);
  painter.Outline(r, 32, 5, palette::kBrass, palette::kBrassLow);
}

static void DrawGroupLines(engine::Painter& painter, engine::Rect r, engine::State) {
  float y = r.height / 2;
  painter.Line({0, y}, {220, y}, 3, palette::kBrassLow);
  painter.Line({r.width - 220, y}, {r.width, y}, 3, palette::kBrassLow);
  for (float x : {264.f, r.width - 264}) painter.Icon(U'▲', {x, y}, 26, palette::kBrass);
}

void LeagueDivisionDisplayer::AddContents(
    ::zolvek::controller::CurrentLeagueDivisionUIController* controller) {
  using Controller = ::zolvek::controller::CurrentLeagueDivisionUIController;
  _panel = skin::Surface(this, {}, look::Panel);
  _title = engine::Make<LeagueTitleDisplayer>(_panel.get(), {0, 0, 0, LeagueTitleDisplayer::kHeight});
  _title->AddContents();
  _cards = engine::Make<CardLeagueList>(_panel.get());
  _cards->AddContents({controller, &Controller::OpenBigCardViewForCard});
  _seasonReward = engine::Make<LeagueRewardDisplayer>(_panel.get());
  _seasonReward->AddContents();
  _entryRewards = engine::Make<LeagueEntryRewardDisplayer>(_panel.get());
  _entryRewards->AddContents({controller, &Controller::OpenRewardInfoFor});

  engine::Shape* lines = skin::Surface(this, {32, Height() - 80, -32, 72, engine::Bottom}, DrawGroupLines);
  _groupTitle = DynamicText(skin::Label(lines, {296, 0, -296, 0}, {engine::Font::Black, 42, palette::kBrass},
                                        {}, engine::Align::Center));
}

float LeagueDivisionDisplayer::GetHeightForElement(const LeagueDivisionDisplayerViewParameters& parameters) {
  const LeagueDivisionDisplayerView& league = parameters.View;
  return LeagueTitleDisplayer::kHeight + CardLeagueList::HeightFor(league.CardsId) +
         LeagueRewardDisplayer::HeightFor(league.LeagueRewardContainer) +
         _entryRewards->HeightFor(league.RewardsEntry) +
         (league.LeagueDivisionTitleDisplayer.LeagueDivisionTitle.IsShown ? kGroupTitleHeight : 0);
}

// Gives the height of them all.
float LeagueDivisionDisplayer::ArrangeBlocks(const LeagueDivisionDisplayerView& league) {
  float y = LeagueTitleDisplayer::kHeight;
  auto put = [&y](const engine::Component& block, float height) {
    engine::SetPlace(block.Owner(), {0, y, 0, height});
    y += height;
  };
  put(*_cards, CardLeagueList::HeightFor(league.CardsId));
  put(*_seasonReward, LeagueRewardDisplayer::HeightFor(league.LeagueRewardContainer));
  put(*_entryRewards, _entryRewards->HeightFor(league.RewardsEntry));
  return y;
}

void LeagueDivisionDisplayer::Replenish(const LeagueDivisionDisplayerViewParameters& parameters) {
  const LeagueDivisionDisplayerView& league = parameters.View;
  auto& [group, infos] = league.LeagueDivisionTitleDisplayer;
  Owner()->SetName("league " + std::to_string(parameters.League));
  SetHeight(GetHeightForElement(parameters));
  engine::SetPlace(_panel->Owner(), {0, 0, 0, ArrangeBlocks(league)});

  _title->Build(league, parameters.League);
  _cards->Build(league.CardsId);
  _seasonReward->Build(league.LeagueRewardContainer);
  _entryRewards->Build(league.RewardsEntry);
  _groupTitle->Owner()->Parent()->SetActive(group.IsShown);
  if (group.IsShown) _groupTitle->ChangeDynamicKeyAndLoad(group.Title, group.Title);

  bool isReached = league.ActualPlayerLeague >= infos.Level;
  _panel->SetRecipe(league.ActualPlayerLeague == infos.Level ? DrawOwnLeague : look::Panel);
  _panel->SetColor(isReached ? palette::kWhite : palette::Rgb(0x9AA0A4));
}

}  // namespace zolvek::ui::leagueDivision
