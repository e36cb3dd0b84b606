#include "contracts/shop/booster_content.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "engine/base/log.hpp"
#include "engine/format/xml.hpp"
#include "networking/auth/login_requests.hpp"
#include "seeds.hpp"
#include "shop/boosters/booster_requests.hpp"
#include "shop/chests/chest_requests.hpp"
#include "shop/packs/content_pack.hpp"
#include "social/clans/quests/quest_requests.hpp"

using namespace AshvarKradel;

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
  PlantSeeds(*count, *arguments,
             {kStartUp, kMainMenu, kOpening, kChest, kQuests,
              "<?xml version='1.0'?><a><strings><t key='k'>x &amp; y</t></strings></a>",
              R"({"success":true,"uuid":7,"login_pass":null,"analytics":{},"mobile_min_version":"1"})",
              R"({"fatal":1,"session_lost":1})", R"({"error":{"type":"message","text":"no"}})"});
  engine::PrintLog(false);
  return 0;
}

// A reply may be refused as unreadable, and nothing else may come of it.
template <class Record>
static void Read(const std::string& body) {
  Networking::gateway::GatewayResponse<Record> response;
  bool readable = engine::Guard("reply", [&] { response.Read(body); });
  if (readable && response.Success && !response.Data) __builtin_trap();
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  std::string body(data, size);
  engine::ParseXml(body);
  Read<Networking::Authentication::AuthenticationResponseData>(body);
  Read<Contents::GetDataResponseData>(body);
  Read<Data::RetrieveMainMenuPlayerDataResponseData>(body);
  Read<Shop::ObtainBoosterResponseData>(body);
  Read<Shop::RetryOpenCurrentBoosterResponseData>(body);
  Read<Shop::RetrieveBoostersResponseData>(body);
  Read<Contents::BoosterContentResponse>(body);
  Read<Contents::RefreshingPackResponse>(body);
  Read<Shop::OpenPlayerRewardChestResponseData>(body);
  Read<Shop::OpenPlayerRewardExtraChestResponseData>(body);
  Read<clan::quests::GetTeamChallengesWithOwnTeamProgressResponseData>(body);
  Read<clan::quests::GetTeamChallengesWithTopTeamProgressResponseData>(body);
  Read<clan::quests::ClaimResponse>(body);
  return 0;
}
