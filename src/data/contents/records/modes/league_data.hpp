/*
 * Records for leagues, their seasons and the player's standing, each of which fills itself from a
 * table through ReadFields. The quoted keys belong to the reply's format, so a member can be
 * renamed here but its key has to stay.
 */
#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

struct LeagueRewardData {
  std::string RewardType;  // "cash" or "coins"
  int32_t Value = 0, Coeff = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"type", RewardType}, {"value", Value}, {"coeff", Coeff}});
  }
};

struct LeagueData {
  int32_t Id = 0, Version = 0;
  bool Pro = false;
  int32_t NameId = 0;
  int32_t EloRequired = 0;     // points needed to enter
  std::vector<int32_t> Cards;  // that it unlocks
  // Unset when the league's table has no reward, so it has to be tested before use.
  std::optional<LeagueRewardData> Reward;

  void Read(const engine::ValueTable& table);
};

struct LeagueSeasonData {
  int32_t Id = 0;
  bool MasterOpen = false;
  int32_t BeginTime = 0, EndTime = 0;  // in Unix seconds
  bool MoneyTime = false, ShouldFinish = false;

  void Read(const engine::ValueTable& table) {
    // The keys mix French and English: debut and fin are the season's begin and end.
    ReadFields(table, {{"id", Id},
                       {"maitre_is_open", MasterOpen},
                       {"debut", BeginTime},
                       {"fin", EndTime},
                       {"money_time", MoneyTime},
                       {"shouldFinish", ShouldFinish}});
  }
};

// Where the player stands.
struct PlayerLeagueData {
  int32_t PlayerId = 0, League = 0, Division = 0, Points = 0;
  int32_t LastMovedTime = 0, MatchClassification = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"jid", PlayerId},
                       {"ligue", League},
                       {"division", Division},
                       {"points", Points},
                       {"last_moved", LastMovedTime},
                       {"match_classement", MatchClassification}});
  }
};

}  // namespace AshvarKradel::Contents
