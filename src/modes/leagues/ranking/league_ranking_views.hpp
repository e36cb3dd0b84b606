#pragma once
#include "modes/leagues/ranking/league_ranking_info.hpp"
#include "skin/tiles/panorama.hpp"
#include "skin/tiles/person_row.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui {
class LeagueLogo;
}

namespace zolvek::ui::leagueRanking {

class LeagueRankingDisplayer : public carousel::ACarouselElementDisplayer<LeagueRankingView> {
 public:
  // set in the template
  skin::RankingRow _row;
  engine::Ref<AsyncSprite> _avatar;
  engine::Callback<int32_t /*playerId*/> _clickOnItem;

  void Replenish(const LeagueRankingView& view) override;
  void Selected();

 private:
  LeagueRankingView _view;
};

using LeagueRankingCarousel = carousel::VerticalScrollCarousel<LeagueRankingDisplayer, LeagueRankingView>;

// A panel about the league, its players beneath, and a button to the other ranking.
class LeagueRankingBase : public BaseCanvas {
 public:
  engine::Button* AddContents(engine::Parent page, const skin::Words& button,
                              engine::Callback<int32_t> clickOnItem);

  void Open() override;  // at the player's own row
  const LeagueRankingInfo& Info() const { return _info; }

 protected:
  void Build(const LeagueRankingInfo& info, const AshvarKradel::image::UrlDescriptorAsyncSprite& picture);

  engine::Ref<engine::Text> _selfPosition;
  engine::Ref<TextParser> _secondLine;
  engine::Ref<LeagueRankingCarousel> _list;

 private:
  LeagueRankingInfo _info;
  engine::Ref<skin::Panorama> _panorama;
  engine::Ref<LeagueLogo> _leaguePicture;
  engine::Ref<engine::Text> _leagueName, _seasonEndAmount;
  engine::Ref<engine::SceneObject> _seasonEnd, _notStarted, _nobody;
};

class LeagueRankingNormal : public LeagueRankingBase {
 public:
  void Build(const LeagueRankingNormalSceneParameter& parameter);
};

class LeagueRankingMaster : public LeagueRankingBase {
 public:
  static constexpr int32_t MAX_PROFILE_IN_MASTER_DIVISION = 100;

  void Build(const LeagueRankingMasterSceneParameter& parameter, const std::string& giftCurrency);
};

// For scenes that name the players themselves.
class LeagueRankingNormalAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<LeagueRankingNormal> _leagueRanking;
  LeagueRankingNormalSceneParameter _parameter;

  void Adapt() override { _leagueRanking->Build(_parameter); }
};

class LeagueRankingMasterAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<LeagueRankingMaster> _leagueRanking;
  LeagueRankingMasterSceneParameter _parameter;
  std::string _giftCurrency = "[vorn]";

  void Adapt() override { _leagueRanking->Build(_parameter, _giftCurrency); }
};

}  // namespace zolvek::ui::leagueRanking
