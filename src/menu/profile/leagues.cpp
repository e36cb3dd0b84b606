#include "menu/profile/leagues.hpp"

#include "contracts/modes/i_league_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/base/number_text.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/panel_column.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "skin/tiles/person_row.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/shared/league_logo.hpp"

namespace zolvek::ui::profileMenu {

using engine::Align;

static constexpr float kTileWidth = 240, kTileStep = 264;

void StandingViews::Show(const std::string& league,
                         const AshvarKradel::image::UrlDescriptorAsyncSprite& picture,
                         const std::string& position, const std::string& points) const {
  logo->SetLeague(engine::ParseInt(league).value_or(0));
  logo->Build(picture);
  rank->SetText("#" + position);
  elo->SetText(skin::Starred(points));
}

// ---- now

// Its name, as on the other pages; its number when the catalogue doesn't know it.
static ServerKey WordsForLeague(const std::string& number) {
  auto& leagues = system::Get<AshvarKradel::Competitions::ILeagueService>()->Leagues();
  auto league = leagues.find(engine::ParseInt(number).value_or(0));
  std::string name = league == leagues.end() ? ""
                                             : system::Get<AshvarKradel::Texts::ITextService>()->GetText(
                                                   league->second.NameId, "");
  return name.empty() ? ServerKey{"_PROFILE_LEAGUE", "Ligue {0}"} : ServerKey{name, name};
}

void LeagueProfileMenu::SetLeagueProfileMenuInfos(const LeagueProfileMenuInfos& infos) {
  bool isRanked = infos != LeagueProfileMenuInfos();
  _activeRankingExisting->SetActive(isRanked);
  _noActiveRanking->SetActive(!isRanked);
  if (!isRanked) return;
  _standing.Show(infos.level, infos.SpriteUrl, infos.rank, infos.elo);
  _leagueLevelTextParser->ChangeDynamicKeyAndLoad(WordsForLeague(infos.level), {infos.level});
  _divisionTextParser->ChangeDynamicKeyAndLoad("_RANKING_DIVISION", "Division {0}", {infos.division});
}

LeagueProfileMenu* AddLeague(skin::PanelColumn& column) {
  auto* block = engine::Add<LeagueProfileMenu>(column.Add(248));
  engine::SceneObject* ranked = engine::Group(block, {}, "league");
  block->_activeRankingExisting = ranked;
  block->_standing = {MakeLeagueLogo(ranked, {40, 28, 192, 192}),
                      skin::Label(ranked, {810, 48, -40, 84}, type::League, {}, Align::Right),
                      skin::Label(ranked, {700, 136, -40, 56}, type::Name, {}, Align::Right)};
  block->_leagueLevelTextParser =
      DynamicText(skin::Label(ranked, {272, 56, 530, 72}, {engine::Font::Black, 52, palette::kIvory}));
  block->_divisionTextParser = DynamicText(skin::Label(ranked, {272, 136, 410, 56}, type::Second));
  block->_noActiveRanking = skin::Label(block, {32, 0, -32, 0}, type::Empty,
                                        {"_PROFILE_UNRANKED", "Pas encore classé"}, Align::Center)
                                ->Owner();
  return block;
}

// ---- earlier

void LeagueSeasonDisplayer::Replenish(const LeagueSeasonView& view) {
  if (view == LeagueSeasonView()) return HideDisplayer();
  _seasonNumber->ChangeDynamicKeyAndLoad("_PROFILE_SEASON", "Saison {0}", {view.seasonNumber});
  _standing.Show(view.leagueNumber, view.SpriteUrl, view.rank, view.elo);
}

void LastSeasonCarouselFiller::FillCarouselWithViews(std::vector<LeagueSeasonView> views) {
  _noSeason->SetActive(views.empty());
  // A list fills from the right, so one of few seasons is only as wide as they are.
  float width = kTileWidth + kTileStep * float(std::max<size_t>(views.size(), 1) - 1);
  width = std::min(width, Owner()->Size().x - 64);
  engine::SetPlace(_carousel->Owner(), {(Owner()->Size().x - width) / 2, 96, width, 320});
  _carousel->SetElementsToDisplay(std::move(views));
  _carousel->SetupCarousel();
}

void LastLeagueSeasonsAdaptater::Adapt() {
  _lastSeasonCarouselFiller->FillCarouselWithViews({views.rbegin(), views.rend()});
}

static LeagueSeasonDisplayer* BuildSeasonTile(engine::Parent list) {
  engine::Shape* face = skin::Surface(list, {0, 0, kTileWidth, 320}, look::Field);
  face->Owner()->SetName("season");
  auto* tile = engine::Add<LeagueSeasonDisplayer>(face);
  tile->_seasonNumber = DynamicText(skin::Label(face, {12, 14, -12, 44}, type::Second, {}, Align::Center));
  tile->_standing = {MakeLeagueLogo(face, {52, 66, 136, 136}),
                     skin::Label(face, {12, 212, -12, 52}, type::Name, {}, Align::Center),
                     skin::Label(face, {12, 262, -12, 42}, type::Second, {}, Align::Center)};
  return tile;
}

LastSeasonCarouselFiller* AddSeasons(skin::PanelColumn& column) {
  auto* block =
      engine::Add<LastSeasonCarouselFiller>(column.Add(448, {"_PROFILE_SEASONS", "Saisons passées"}));
  block->_carousel = carousel::MakeList<LastSeasonLeagueCarousel>(block, {32, 96, -32, 320}, BuildSeasonTile);
  block->_carousel->_spacing = kTileStep / kTileWidth;
  engine::SceneObject* none = engine::Group(block, {32, 150, -32, 180});
  skin::MakeIcon(none, {0, 0, 0, 104}, symbol::League, palette::kMist, palette::kMist)->SetOpacity(0.5f);
  skin::Label(none, {0, 124, 0, 52}, type::Empty, {"_PROFILE_NO_SEASON", "Aucune saison terminée"},
              Align::Center);
  block->_noSeason = none;
  return block;
}

}  // namespace zolvek::ui::profileMenu
