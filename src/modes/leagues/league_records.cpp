#include "modes/leagues/league_records.hpp"

#include "contracts/shop/chest_reward.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/log.hpp"

namespace AshvarKradel::Competitions {

using MainMenuData = Data::RetrieveMainMenuPlayerDataResponseData;

League BuildLeague(const Contents::LeagueData& data) {
  League league;
  league.Id = data.Id;
  league.NameId = data.NameId;
  league.Pro = data.Pro;
  league.EloRequired = data.EloRequired;
  league.Cards = data.Cards;
  league.Version = data.Version;
  if (data.Reward)
    league.Reward = {data.Reward->Value, currency::Currency::ParseToCurrencies(data.Reward->RewardType)};
  return league;
}

LeagueSeason BuildSeason(const Contents::LeagueSeasonData& data, int64_t serverTime) {
  return {data.Id,        data.BeginTime,    data.EndTime, data.MasterOpen,
          data.MoneyTime, data.ShouldFinish, serverTime};
}

// ---- moves

template <class Reward>
static std::shared_ptr<Reward> RewardOf(int32_t quantity) {
  auto reward = std::make_shared<Reward>();
  reward->Quantity = quantity;
  return reward;
}

// Only currencies can be shown in a box.
static std::shared_ptr<Contents::ChestReward> GenerateChestReward(
    const Data::LeagueEndSeasonRewardData& reward) {
  if (auto* hard = dynamic_cast<const Data::LeagueEndSeasonRewardHardCurrencyData*>(&reward))
    return RewardOf<Contents::ChestRewardHardCurrency>(hard->Amount);
  if (auto* soft = dynamic_cast<const Data::LeagueEndSeasonRewardSoftCurrencyData*>(&reward))
    return RewardOf<Contents::ChestRewardSoftCurrency>(soft->Amount);
  bool isSeal = dynamic_cast<const Data::LeagueEndSeasonRewardBoosterSealData*>(&reward);
  engine::LogError("Not implemented yet for this type : " +
                   (isSeal ? engine::TypeName<Data::LeagueEndSeasonRewardBoosterSealData>()
                           : engine::TypeName<Data::LeagueEndSeasonRewardBoosterCardData>()));
  return nullptr;
}

static PastLeague BuildPastLeague(const MainMenuData::LeagueEndSeasonData& end) {
  auto reward = end.Reward ? GenerateChestReward(*end.Reward) : nullptr;
  return {end.Season, end.League, end.Divison, end.Points, end.Elo, end.Position, reward};
}

LeagueMovement BuildMovement(const MainMenuData::LeagueData& data) {
  bool hasEnded = data.Status == Data::LeagueMoveStatus::NEW_SEASON && data.EndSeasonData;
  return {data.Id, data.Status, hasEnded ? BuildPastLeague(*data.EndSeasonData) : PastLeague()};
}

// ---- rankings

LeagueRanking BuildRanking(int32_t leagueId, const LeagueRanksData& rows, std::string divisionName,
                           const Player::LocalPlayerAccountService& accountService) {
  std::vector<Rank> ranks;
  for (const RankData& row : rows)
    ranks.push_back({row.Id, row.Pseudo, row.Elo, accountService.GetAvatarRootURL(row.AvatarPath),
                     row.MasterStarsCount, row.Position, row.TeamName.empty() ? " " : row.TeamName});
  std::ranges::stable_sort(ranks, {}, &Rank::Position);
  return {leagueId, std::move(ranks), std::move(divisionName)};
}

}  // namespace AshvarKradel::Competitions
