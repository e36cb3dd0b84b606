#pragma once
#include "contracts/menu/profile_infos.hpp"
#include "engine/names.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/horizontal_carousel.hpp"

namespace zolvek::ui {
class LeagueLogo;
}

// Where a player stands in the leagues, and where they stood at the end of each season.
namespace zolvek::ui::profileMenu {

// What the present league and a past one both show.
struct StandingViews {
  engine::Ref<LeagueLogo> logo;
  engine::Ref<engine::Text> rank, elo;

  void Show(const std::string& league, const AshvarKradel::image::UrlDescriptorAsyncSprite& picture,
            const std::string& position, const std::string& points) const;
};

class LeagueProfileMenu : public engine::Component {
 public:
  // set in the scene
  StandingViews _standing;
  engine::Ref<TextParser> _leagueLevelTextParser, _divisionTextParser;
  engine::Ref<engine::SceneObject> _activeRankingExisting, _noActiveRanking;

  void SetLeagueProfileMenuInfos(const LeagueProfileMenuInfos& infos);
};

class LeagueSeasonDisplayer : public carousel::ACarouselElementDisplayer<LeagueSeasonView> {
 public:
  // set in the template
  StandingViews _standing;
  engine::Ref<TextParser> _seasonNumber;

  void Replenish(const LeagueSeasonView& view) override;
};

using LastSeasonLeagueCarousel = carousel::HorizontalCarousel<LeagueSeasonDisplayer, LeagueSeasonView>;

class LastSeasonCarouselFiller : public engine::Component {
 public:
  // set in the scene
  engine::Ref<LastSeasonLeagueCarousel> _carousel;
  engine::Ref<engine::SceneObject> _noSeason;

  void FillCarouselWithViews(std::vector<LeagueSeasonView> views);
};

// For a scene that names the seasons itself, the latest first.
class LastLeagueSeasonsAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<LastSeasonCarouselFiller> _lastSeasonCarouselFiller;
  std::vector<LeagueSeasonView> views;

  void Adapt() override;
};

LeagueProfileMenu* AddLeague(skin::PanelColumn& column);
LastSeasonCarouselFiller* AddSeasons(skin::PanelColumn& column);

}  // namespace zolvek::ui::profileMenu
