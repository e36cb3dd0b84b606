#include "data/player/profiles/retrieve_player_profile_response_data.hpp"

#include <algorithm>

namespace AshvarKradel::Player {

void RetrievePlayerProfileResponseData::PlayerLeague::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"ligue", League},
                     {"division", Division},
                     {"points", Points},
                     {"last_moved", LastMovedTime},
                     {"match_classement", MatchClassification},
                     {"position", Position},
                     {"nom", DivisionName}});
}

void RetrievePlayerProfileResponseData::PlayerLeagueHistory::Read(const engine::ValueTable& table) {
  ReadFields(table, {{"id_season", Season},
                     {"debut", BeginDate},
                     {"fin", FinishedDate},
                     {"ligue", League},
                     {"division", Division},
                     {"points", Points},
                     {"position", Position}});
}

RetrievePlayerProfileResponseData::RetrievePlayerProfileResponseData(const engine::ValueTable& reply) {
  if (reply["infosBase"].IsTable())
    ReadFields(reply, {{"infosBase",
                        {{"nb_partie", TotalGamesPlayed},
                         {"nb_gagne", TotalGamesWon},
                         {"nb_perdu", TotalGamesLost},
                         {"nb_draw", TotalGamesDraw},
                         {"niveau", Level},
                         {"inscription", RegisterDate},
                         {"action", LastActionDate},
                         {"pays", Country}}}});
  if (reply["team"].IsTable()) ReadFields(reply, {{"team", {{"name", TeamName}}}});
  ReadFields(reply, {{"nbAmis", FriendsQuantity},
                     {"collection", CollectionCardIds},
                     {"id_joueur_cloned", PlayerIdCloned},
                     {"deck", Deck, Strays::Skipped},
                     {"trophee", Trophy},
                     {"nb_kills", KillsRecord},
                     {"max_degats", DamagesRecord},
                     {"cumul_degats", StackedDamagesRecord},
                     {"ligue", League},
                     {"ligue_histo", LeagueHistory, Strays::Skipped}});
  std::ranges::stable_sort(LeagueHistory, {}, &PlayerLeagueHistory::Season);
}

}  // namespace AshvarKradel::Player
