#pragma once
#include <vector>

#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"

// What the two rankings show.
namespace zolvek::ui::leagueRanking {

// One row of a ranking.
struct LeagueRankingView {
  int32_t Id = 0;
  std::string Name, Clan;
  int32_t Position = 0, Elo = 0;
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoAsync;
  bool IsSelf = false;
};

struct LeagueRankingInfo {
  int32_t League = 0;
  int32_t SelfPosition = 0;  // 0 or less: none
  std::vector<LeagueRankingView> LeagueProfile;
  bool HasStarted = false;
  std::string TimerEndOfSeason;  // it doesn't count down
  int32_t NameLeagueId = 0;      // of the text
};

struct LeagueRankingInfoMaster : LeagueRankingInfo {
  int32_t EndSeasonGift = 0;
};

struct LeagueRankingInfoNormal : LeagueRankingInfo {
  std::string NameDivision;
};

template <class T>
struct LeagueRankingSceneParameter : controller::ServerSceneParameter {
  T LeagueRankingSettings;
  AshvarKradel::image::UrlDescriptorAsyncSprite LeagueIconAsyncPath;
};

using LeagueRankingMasterSceneParameter = LeagueRankingSceneParameter<LeagueRankingInfoMaster>;
using LeagueRankingNormalSceneParameter = LeagueRankingSceneParameter<LeagueRankingInfoNormal>;

}  // namespace zolvek::ui::leagueRanking
