#pragma once
#include <vector>

#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

// What the two rankings show.
namespace zolvek::ui::leagueRanking {

// One row of a ranking.
struct LeagueRankingView {
  int32_t Id = 0;
  std::string Name, Clan;
  int32_t Position = 0, Elo = 0;
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoAsync;
  bool IsSelf = false;

  // Whatever the avatar.
  bool operator==(const LeagueRankingView& other) const {
    return Id == other.Id && Name == other.Name && Clan == other.Clan && Position == other.Position &&
           Elo == other.Elo && IsSelf == other.IsSelf;
  }
};

struct LeagueRankingInfo {
  int32_t League = 0;
  int32_t SelfPosition = 0;  // 0 or less: none
  std::vector<LeagueRankingView> LeagueProfile;
  bool HasStarted = false;
  std::string TimerEndOfSeason;                          // it doesn't count down
  int32_t NameLeagueId = 0;                              // of the text
  ServerKey NameLeague{"_PROFILE_LEAGUE", "Ligue {0}"};  // without that text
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
