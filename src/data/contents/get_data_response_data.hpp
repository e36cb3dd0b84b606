#pragma once
#include "data/contents/records/booster_data.hpp"
#include "data/contents/records/card_data.hpp"
#include "data/contents/records/client_informations_data.hpp"
#include "data/contents/records/currency_data.hpp"
#include "data/contents/records/emote_data.hpp"
#include "data/contents/records/image_cache_reset_data.hpp"
#include "data/contents/records/item_data.hpp"
#include "data/contents/records/loading_screen_data.hpp"
#include "data/contents/records/localizations_data.hpp"
#include "data/contents/records/modes/daily_reward_data.hpp"
#include "data/contents/records/modes/league_data.hpp"
#include "data/contents/records/open_booster_result_data.hpp"
#include "data/contents/records/player_deck_data.hpp"
#include "data/contents/records/tutorial_data.hpp"
#include "data/player/local_player_data.hpp"
#include "data/player/player_card.hpp"

namespace AshvarKradel::Contents {

// What the server sends once after the log-in: the whole game, and the player.
struct GetDataResponseData {
  std::optional<::AshvarKradel::Contents::ClientInformationsData> ClientInformations;
  LocalPlayerData CurrentPlayerData;
  std::vector<CurrencyData> Currencies;
  std::vector<PlayerCurrenciesData> PlayerCurrencies;
  int64_t ServerTime = 0;  // in Unix seconds
  engine::ValueTable RemoteVariables;

  CardDatas Cards;
  std::optional<PlayerCardDatas> LocalPlayerCards;  // none: they are as before
  std::vector<int32_t> CardsToDisplay;              // that can be unlocked
  std::map<int32_t, CardGroupData> Groups;
  std::map<int32_t, CardCapacityScriptData> CardCapacityScripts;
  std::vector<CardAggregatData> Aggregats;
  std::vector<SealData> Seals;
  int32_t ActivePlayerDeck = 0;
  std::vector<PlayerDeckData> PlayerDecks;

  std::optional<std::map<int32_t, std::string>> Texts;  // none: they are as before
  std::string Language;
  std::map<std::string, std::string> Urls;
  std::map<std::string, bool> Access;  // what the player may use
  std::optional<TutorialData> Tutorial;
  std::optional<LocalizationsData> Localizations;

  std::vector<BoosterData> Boosters;
  std::shared_ptr<OpenBoosterResultData> CurrentBooster;  // opened, and not yet taken
  std::optional<DailyRewardSystemData> Daily;
  std::vector<EmoteData> Emotes;
  std::map<int32_t, LeagueData> Leagues;
  LeagueSeasonData LeagueSeason;
  PlayerLeagueData PlayerLeague;

  std::vector<ItemDescriptor> ItemsDescriptors;
  std::vector<LevelMultipliersItem> ItemLevelMultipliers;
  std::optional<std::vector<::AshvarKradel::Contents::PlayerItems>> PlayerItems;  // none: they are as before
  std::vector<CostItemUpgrade> UpgradeItemCost;
  std::vector<IdToNameData> RaritiesItem, ItemTagDefinitions;
  std::vector<ItemSlotData> ItemSlotsSchema;
  std::vector<RarityToGains> RecycleGains;
  std::vector<RarityToCosts> DetachCosts;

  std::vector<LoadingScreenData> LoadingScreens;
  std::vector<ImageCacheResetData> CacheResetPerFiles;

  // Sent as well, and used by nobody.
  InternetCheckData InternetCheck;
  engine::Value FilemTime, Maintenance, LoadingImages, LoadingImageEvent;
  std::optional<std::string> PlayMode;
  bool DisableNotifications = false;
  std::string ReviewAdvert322;
  int32_t MaximumGameServerResponseDelay = 0;

  GetDataResponseData() = default;
  explicit GetDataResponseData(const engine::ValueTable& reply);
};

}  // namespace AshvarKradel::Contents
