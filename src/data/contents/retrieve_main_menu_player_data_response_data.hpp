/*
 * Holds what a main menu reply brings, with nested records for banners, levels, leagues and
 * survival. The constructor that takes a reply fills it, and the nested Read methods do their
 * share from their own tables; the default constructor leaves it empty. Several parts are
 * optionals or pointers because a reply may lack them, so they have to be tested before use.
 */
#pragma once
#include "data/contents/records/card_data.hpp"
#include "data/contents/records/client_informations_data.hpp"
#include "data/contents/records/modes/league_end_season_reward.hpp"
#include "data/contents/records/modes/survival_reward_data.hpp"
#include "data/contents/records/open_booster_result_data.hpp"
#include "data/player/level_up_reward.hpp"
#include "data/player/progress_data.hpp"
#include "engine/base/date.hpp"
#include "networking/agreed/league_move_status.hpp"

namespace AshvarKradel::Data {

// What changes between two fights. The main menu asks for it each time it opens.
struct RetrieveMainMenuPlayerDataResponseData {
  enum class CallbackType {
    // Zero, so the empty initialiser in BannerData means NONE.
    NONE = 0,
    URL = 1,
    WEBVIEW = 2,
    SHOW_CARD = 3,
    SHOW_CARD_WITH_BUTTON = 4,
    INTERNAL_CALL = 5,
  };
  struct BannerData {
    int32_t Identifier = 0;
    bool IsActive = false;
    std::string ImageFileName;
    bool ShouldShowCountdown = false, ShouldShowToAdmin = false;
    // The type is written with its outer struct because the member has the same name.
    RetrieveMainMenuPlayerDataResponseData::CallbackType CallbackType = {};  // what a touch does
    // Empty for the two web kinds when the address has no http or https scheme.
    std::string Parameter;  // an address, a card, or a call's name
    // Read from Unix seconds; a value of none leaves a default DateTime.
    engine::DateTime EndDate, BeginDate, ServerNowDate;
    // These come from keys of their own and not from the dates above, so nothing here keeps the
    // two in step.
    std::string EndDateString, BeginDateString;

    void Read(const engine::ValueTable& table);
  };

  // A level that was reached, and not yet celebrated.
  struct LevelUpData : Contents::ProgressData {
    int32_t SoftCurrency = 0, HardCurrency = 0;
    std::vector<Player::RewardLevelUpData> Rewards;

    void Read(const engine::ValueTable& table);
  };

  // Differs from the struct of the same name in Contents, which has other fields and keys.
  struct PlayerLeagueData {
    int32_t League = 0, Points = 0, LeaguePoints = 0;
    bool IsFirst = false;

    void Read(const engine::ValueTable& table) {
      ReadFields(table,
                 {{"ligue", League}, {"points", Points}, {"ptsLigue", LeaguePoints}, {"first", IsFirst}});
    }
  };

  struct LeagueEndSeasonData {
    int32_t Season = 0, League = 0, Divison = 0, Points = 0, Elo = 0, Position = 0;
    // Null when ReadLeagueEndSeasonReward does not know the reward's type.
    std::shared_ptr<LeagueEndSeasonRewardData> Reward;
    // Kept as the raw value, so whoever uses it has to check its shape.
    engine::Value RewardChoice;

    void Read(const engine::ValueTable& table);
  };
  struct LeagueData {
    int32_t Id = 0;
    bool Moved = false;
    // Read sets this, and EndSeasonData below, only when Moved is true.
    LeagueMoveStatus Status = LeagueMoveStatus::NONE;
    std::vector<int32_t> UnlockedIdCards;
    std::optional<LeagueEndSeasonData> EndSeasonData;

    void Read(const engine::ValueTable& table);
  };

  // A survival season whose rewards are still to be taken.
  struct SurvivalData {
    int32_t Id = 0, Position = 0;
    int32_t HardCurrencyToComplete = 0;
    std::vector<SurvivalRewardData> Rewards;

    void Read(const engine::ValueTable& table) {
      ReadFields(table, {{"id", Id},
                         {"position", Position},
                         {"coins_for_complete", HardCurrencyToComplete},
                         {"rewards", Rewards, Strays::Skipped}});
    }
  };

  int32_t WonGamesCount = 0, LostGamesCount = 0, DrawGamesCount = 0;
  Contents::CardDatas Cards;
  // A banner that is read goes into just one of these: BannersLink if its internal call contains
  // chargerLiaisons, otherwise BannersShop.
  std::vector<BannerData> BannersShop, BannersLink;
  std::optional<std::map<int32_t, int32_t>> OwnedCardLevel3PricePerGroupId;  // in Vorn; none: as before
  std::optional<LevelUpData> LevelUp;
  // Copies of this record share the result, and clearing the pointer in one leaves it set in the
  // others.
  std::shared_ptr<Contents::OpenBoosterResultData> CurrentBooster;  // whoever takes it clears it
  std::optional<PlayerLeagueData> PlayerLeague;
  std::optional<LeagueData> League;
  std::optional<SurvivalData> Survival;
  engine::Value DailyBooster;
  std::optional<ClientInformationsData> ClientInformations;

  RetrieveMainMenuPlayerDataResponseData() = default;
  explicit RetrieveMainMenuPlayerDataResponseData(const engine::ValueTable& reply);
};

}  // namespace AshvarKradel::Data
