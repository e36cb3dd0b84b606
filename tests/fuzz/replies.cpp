#include "collection/card_operations.hpp"
#include "contracts/friends/friend_lookups.hpp"
#include "contracts/match/end_game_result.hpp"
#include "contracts/shop/booster_content.hpp"
#include "data/cards/nemesis_card_operation.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/contents/records/clan_data.hpp"
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "data/notifications/local_notification_getter_operation.hpp"
#include "data/player/account/avatar_operations.hpp"
#include "data/player/account/change_nickname_operation.hpp"
#include "data/player/account/energy_operations.hpp"
#include "data/player/account/level_up_operation.hpp"
#include "data/player/account/player_seal_retrieval_operation.hpp"
#include "data/player/account/refresh_currency_balances_operation.hpp"
#include "data/player/decks/deck_requests.hpp"
#include "data/player/profiles/player_profile_service.hpp"
#include "data/player/profiles/retrieve_player_profile_response_data.hpp"
#include "data/variables/remote_variable_service.hpp"
#include "engine/base/log.hpp"
#include "engine/format/json.hpp"
#include "mangle.hpp"
#include "modes/daily/daily_reward_requests.hpp"
#include "modes/history/game_history_request.hpp"
#include "modes/leagues/league_requests.hpp"
#include "modes/survival/survival_requests.hpp"
#include "networking/auth/link_operations.hpp"
#include "networking/auth/login_requests.hpp"
#include "networking/auth/register_operation.hpp"
#include "networking/gateway/log_requests.hpp"
#include "networking/gateway/maintenance_service.hpp"
#include "networking/gateway/ping_request.hpp"
#include "seeds.hpp"
#include "shop/boosters/booster_requests.hpp"
#include "shop/chests/chest_requests.hpp"
#include "shop/emotes/emote_requests.hpp"
#include "shop/holdings.hpp"
#include "shop/items/item_requests.hpp"
#include "shop/packs/content_pack.hpp"
#include "shop/purchases/card_purchase_operation.hpp"
#include "shop/purchases/currency_purchases.hpp"
#include "social/clans/quests/quest_requests.hpp"
#include "social/friends/defy_requests.hpp"
#include "social/friends/friend_requests.hpp"
#include "social/friends/mail_requests.hpp"

using namespace AshvarKradel;

// What the local server never sends; what it does send is in replies.txt.
static const char* const kStartUp = R"({"time":1700000000,"internet_check":{},
  "player":{"id":1,"network":["mobile"],"diceSaverModeFinishTime":9,"xpInfos":{},"energyInfos":{"pe_regen":9}},
  "ligue_player":{"season":{"id":1,"maitre_is_open":false,"debut":0,"fin":9,"money_time":0,"shouldFinish":0}},
  "cartes":{"1":{"id":1,"sponsors":{},"classe":{},"race":{},"capacites":[{"activation":[1],"script_effet":{}}]}},
  "groupes":{"10":{"1":[1]}},"cartes_player":{"5":{"id":5,"items":[{"id":3,"slot":2}]}},"cartes_display":[1],
  "decks":{"decks":{"1":{"card_slots":[1]}}},"items_level_multipliers":{"1":"1.5"},
  "capas":{"1":{}},"cadres":[{}],"boosters":[{}],"ligues":{"1":{"reward":{}}},"items_card_slots_schema":{"1":1},
  "daily":{"dailyRewards":{"daily":{"type":"cash","amount":1}}},
  "cache_reset_timestamps":[{"timestamp":9}],"tutorial":{"objectives":{"1":{}},"completed":[1]}})";

static const char* const kMainMenu =
    R"({"wonGamesCount":1,"achatGemme":{"1":2},"booster_en_cours":{"status":9},
  "banniereInfos":{"bannieres":[{"type_callback":"internalCall","internalCall":["a"],"fin_time":9}]},
  "lvl_up":{"xpInfos":{},"energyInfos":{},"rewards":[{"type":"cash","amount":1}]},"survival":{"rewards":[{}]},
  "ligue":{"moved":true,"status":8,"endSeason":{"reward":{"type":"booster","value":1,"status":5}}}})";

static const char* const kOpening = R"({"status":9,"items":[{"status":2,"id_carte":1,"retry":1,"gain":5},
  {"status":6,"gain":5,"cash":9},{"status":11,"alert":{"key":"k"}},{"status":9,"items":[{"status":13}]}],
  "boosters":[{"id":1,"fin":9,"duree_periode":24,"entries":"{\"rewardType\":\"seal\"}"}],
  "booster":{"id":1},"seals":[{"id":1}],"packs":[{"entries":[{"type":"currency","currency":"cash"}]}]})";

static const char* const kChest = R"({"result":1,"energy_infos":{"pe_max":9},"playerInfos":{"coins":1},
  "coffre_infos":{"id":1,"contenu":[{"type":"maquette","value":1,"nb":2},{"type":"cash"},{"type":"card"}],
  "reward":{"type":"jackpot","jackpotInfos":{"type":"booster","boosterInfos":{"status":9,"items":[{"status":5}]}}}},
  "contenu":{"type":"effect","boosterInfos":{"status":10},"cadreInfo":{}}})";

static const char* const kQuests = R"({"team_challenges":[{"id":1,"time_end":9,"rewards":[{"type":"seal"}],
  "objectives":[{"id":2,"target_value":3,"rewards":[{"type":"card"}]}]}],
  "top_team_challenges_progress":{"1":[{"id_team":1,"objectives":[{"id":2,"progress":1}]}]},
  "team_challenges_progress":{"1":{"id_challenge":1,"objectives":[{"id":2,"member_contributions":{"7":1}}]}}})";

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  std::vector<std::string> seeds = LinesOf(ASHVAR_FUZZ_SEEDS "/replies.txt");
  seeds.insert(seeds.end(),
               {kStartUp, kMainMenu, kOpening, kChest, kQuests,
                R"({"success":true,"uuid":7,"login_pass":null,"analytics":{},"mobile_min_version":"1"})",
                R"({"fatal":1,"session_lost":1})", R"({"error":{"type":"message","text":"no"}})"});
  PlantSeeds(*count, *arguments, seeds);
  engine::PrintLog(false);
  return 0;
}

// A reply may be refused as unreadable, and nothing else may come of it.
template <class... Records>
static void ReadAsEach(const engine::ValueTable& reply) {
  (engine::TryToRead("reply", [&] { Records record(reply); }), ...);
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  Networking::gateway::GatewayResponse<Networking::gateway::NoResponseData> response;
  bool readable = engine::TryToRead("reply", [&] { response.Read({data, size}); });
  if (readable && response.Success && !response.Data) __builtin_trap();
  if (!response.RawData.IsTable()) return 0;
  // scripts/fuzz sees to it that the record of every call and page is named here.
  ReadAsEach<
      Analytics::GetAnalyticsResponseData, Competitions::LeagueRanksResponse,
      Competitions::LeagueUpgradeAcknowledgementResponse, Contents::BoosterContentResponse,
      Contents::CardNewRemovalResponse, Contents::CardStatisticResponse, Contents::DailyRewardQueryResponse,
      Contents::GetDataResponseData, Contents::History::GameHistoryResponse, Contents::NemesisCardResponse,
      Contents::RefreshingPackResponse, Contents::SealChangeResponse,
      Contents::notification::LocalNotificationGetterResponse, Data::GetRemoteVariablesResponseData,
      Data::ResponseClanData, Data::RetrieveMainMenuPlayerDataResponseData, Emotes::BuyEmoteResponseData,
      Game::Friends::DefyResponseData, Game::Friends::FriendDefyTickUpdateResponseData,
      Game::GetEndGameResultResponseData, Networking::Authentication::AuthenticationResponseData,
      Networking::Authentication::LinkResponseData, Networking::Authentication::RegisterResponseData,
      Player::BuyEnergyResponseData, Player::ChangeAvatarResponseData, Player::ChangeNicknameResponseData,
      Player::LevelUpResponseData, Player::PlayerSealRetrievalResponse,
      Player::RetrievePlayerCurrencyBalancesResponseData, Player::RetrievePlayerDeckResponseData,
      Player::RetrievePlayerDecksResponseData, Player::RetrievePlayerEnergyResponseData,
      Player::RetrievePlayerProfileResponseData, Player::RetrievePlayersByNicknameResponseData,
      Shop::BuyDailyBoosterResponseData, Shop::BuySealFragmentsResponseData, Shop::BuySoftCurrencyResponse,
      Shop::CardPurchaseResponse, Shop::ConvertCardToXpFromCurrentBoosterResponseData, Shop::Holdings,
      Shop::OpenPlayerRewardChestResponseData, Shop::OpenPlayerRewardExtraChestResponseData,
      Shop::ObtainBoosterResponseData, Shop::RetryOpenCurrentBoosterResponseData,
      Shop::RetrieveBoostersResponseData, Social::Friends::FriendTickUpdateResponseData,
      Social::Friends::GetFriendInformationsResponseData, Social::Friends::PlayerFinderResponse,
      Survival::GameSurvivalEndGameResponseData, Survival::GameSurvivalGetInfoResponseData,
      Survival::ObtainSurvivalRewardResponseData, Survival::UnlockSurvivalResponse,
      clan::quests::ClaimResponse, clan::quests::GetTeamChallengesWithOwnTeamProgressResponseData,
      clan::quests::GetTeamChallengesWithTopTeamProgressResponseData, item::ItemResponse,
      item::PlayerItemsGetterResponse, mailbox::MailboxRefreshResponse,
      maintenance::CheckMaintenanceResponseData, maintenance::PingHttpResponseData>(
      response.RawData.AsTable());
  return 0;
}
