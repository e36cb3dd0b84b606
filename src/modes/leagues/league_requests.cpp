#include "modes/leagues/league_requests.hpp"

namespace AshvarKradel::Competitions {

using engine::Value;
using engine::ValueTable;

void RankData::Read(const ValueTable& table) {
  ReadFields(table, {{"id", Id},
                     {"pseudo", Pseudo},
                     {"points_ligue", Elo},
                     {"avatar", AvatarPath},
                     {"nb_etoile_maitre", MasterStarsCount},
                     {"classement", Position},
                     {"team", TeamName}});
}

LeagueRanksResponse::LeagueRanksResponse(const ValueTable& reply) {
  const Value& lists = reply["classements"];
  ReadFields(reply, {{"success", IsSuccess}});
  IsSuccess = IsSuccess && reply["season"].IsTable() && lists.IsList() && lists.Size() >= 2;
  if (!IsSuccess) return;

  if (reply.Has("time")) ReadFields(reply, {{"time", Time}});
  for (auto [key, number] :
       {std::pair{"idLigue", &MyLeagueId}, {"idLigueMaitre", &IdLeagueMaster}, {"myPosition", &MyPosition}})
    if (reply.Has(key)) ReadFields(reply, {{key, *number}});
  std::vector<LeagueRanksData> rankings;
  ReadFields(reply, {{"divisionName", DivisionName}, {"season", Season}, {"classements", rankings}});
  MyRanking = std::move(rankings[0]);
  MasterRanking = std::move(rankings[1]);
}

LeagueUpgradeAcknowledgementResponse::LeagueUpgradeAcknowledgementResponse(const ValueTable& reply) {
  HasMessage = reply["alert"]["type"] == Value("message");
  if (HasMessage) ReadFields(reply, {{"alert", {{"key", Message}}}});
}

}  // namespace AshvarKradel::Competitions
