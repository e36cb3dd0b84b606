#pragma once
#include "system/images/url_descriptor_async_sprite.hpp"

// A player's profile as its page shows it.
namespace zolvek::ui::profileMenu {

struct PlayerProfilInfos {
  std::string RegisterationDate, LastLoginDate, FriendsNumber, TeamName;
  int32_t Level = 0;
  std::string Country;  // its code, in lower case
};

// A record that the player doesn't have is empty, with its card.
struct TrophyProfileInfos {
  int32_t trophyNumber = 0;  // below 0: there are none to show
  std::string maxTrophyNumber;
  std::string kills, IdKillCard;
  std::string damageRecord, IdDamageRecordCard;
  std::string damageTotal, IdDamageTotalCard;
  int32_t Level = 0, NumberOfLevel3 = 0;
};

struct GameStatisticProfileInfos {
  std::string numberOfGames, numberOfWins, winrate;
};

struct LeagueProfileMenuInfos {
  std::string level, rank, division, elo;
  AshvarKradel::image::UrlDescriptorAsyncSprite SpriteUrl;
  bool operator==(const LeagueProfileMenuInfos&) const = default;
};

struct LeagueSeasonView {
  std::string seasonNumber, leagueNumber, rank, elo;
  AshvarKradel::image::UrlDescriptorAsyncSprite SpriteUrl;
  bool operator==(const LeagueSeasonView&) const = default;
};

// Halves go to the even neighbour. Of nothing, 0.
int64_t Percentage(int32_t part, int32_t whole);

}  // namespace zolvek::ui::profileMenu
