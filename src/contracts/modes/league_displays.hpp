#pragma once
#include "contracts/modes/league.hpp"
#include "contracts/shop/loot.hpp"
#include "engine/names.hpp"
#include "system/screens/controllers/scene_controller.hpp"

// What the screens show of leagues. LeagueDisplayGenerator fills all of it.
namespace zolvek::ui::leagueDivision {

using AshvarKradel::image::UrlDescriptorAsyncSprite;

struct LeagueBannerLibrary : engine::Asset {
  std::shared_ptr<engine::Sprite> ProBanner, ClassicBanner;
};

// The league block of the home page.
struct LeagueSettings {
  std::string LeagueName;
  int32_t League = 0, EloAmount = 0;
  UrlDescriptorAsyncSprite AsyncIconDescriptor;
  bool IsPro = false;
  std::shared_ptr<engine::Sprite> BannerSprite;
  int64_t LeagueEndTime = 0;  // of the season, in Unix seconds

  bool operator==(const LeagueSettings&) const = default;
};

// ---- the list of all leagues. The lowest has level 1.

struct LeagueDivisionTitle {
  std::string Title;  // a text key
  std::shared_ptr<engine::Sprite> Background;
  bool IsShown = false;

  bool operator==(const LeagueDivisionTitle&) const = default;
};

struct LeagueInfos {
  std::string Name;
  std::shared_ptr<engine::Sprite> Logo;
  UrlDescriptorAsyncSprite LogoFileName;
  int32_t Level = 0;
  bool IsLevelShown = false;

  bool operator==(const LeagueInfos&) const = default;
};

struct LeagueReward {
  std::shared_ptr<engine::Sprite> Sprite;  // of the currency; the screen sets it
  int32_t Amount = 0;
  bool IsAmountShown = false;
  AshvarKradel::currency::Currencies Type = AshvarKradel::currency::Currencies::NONE;

  bool operator==(const LeagueReward&) const = default;
};

struct LeagueRewardContainer {
  std::string Description;  // a text key
  LeagueReward Reward;
  bool IsRewardShown = false;

  bool operator==(const LeagueRewardContainer&) const = default;
};

struct LeagueDivisionTitleDisplayer {
  leagueDivision::LeagueDivisionTitle LeagueDivisionTitle;
  leagueDivision::LeagueInfos LeagueInfos;

  bool operator==(const LeagueDivisionTitleDisplayer&) const = default;
};

struct LeagueDivisionDisplayerView {
  leagueDivision::LeagueDivisionTitleDisplayer LeagueDivisionTitleDisplayer;
  int32_t Elo = 0;                 // needed to enter
  int32_t ActualPlayerLeague = 0;  // the player's level
  std::vector<std::string> CardsId;
  leagueDivision::LeagueRewardContainer LeagueRewardContainer;
  std::vector<AshvarKradel::quests::RewardEntry> RewardsEntry;

  // Whatever there is for entering.
  bool operator==(const LeagueDivisionDisplayerView& other) const {
    return LeagueDivisionTitleDisplayer == other.LeagueDivisionTitleDisplayer && Elo == other.Elo &&
           ActualPlayerLeague == other.ActualPlayerLeague && CardsId == other.CardsId &&
           LeagueRewardContainer == other.LeagueRewardContainer;
  }
};

struct CurrentLeagueDivisionSceneParameter : controller::ServerSceneParameter {
  std::vector<LeagueDivisionDisplayerView> LeagueDivisionDisplayerViews;  // the lowest first
};

}  // namespace zolvek::ui::leagueDivision

namespace zolvek::ui::popup::league {

struct PopupLeagueServerSceneParameter : controller::ServerSceneParameter {
  int32_t IdLeague = 0;
  std::string LeagueName;
  AshvarKradel::Data::LeagueMoveStatus Status = AshvarKradel::Data::LeagueMoveStatus::NONE;
  std::string TextContent;  // a text key
  bool HasReward = false;
  loot::LootStruct Reward;
  int32_t Position = 0;  // at the end of the season; 99 without a reward
};

// On the hub: the player has heard of the move.
struct LeagueMoveEndMessage {};

}  // namespace zolvek::ui::popup::league
