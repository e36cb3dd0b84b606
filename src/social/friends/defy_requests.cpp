#include "social/friends/defy_requests.hpp"

#include "networking/http/fields.hpp"

namespace AshvarKradel::Game::Friends {

FriendDefyTickUpdateResponseData::FriendDefyTickUpdateResponseData(const engine::ValueTable& table) {
  ReadFields(table, {{"refusDefi", CurrentDefyDeclined},
                     {"idDefi", CurrentDefyId},
                     {"jidDefi", CurrentDefyPlayerId},
                     {"challengeID", ChallengeId},
                     {"server_time", ServerTime}});
  if (!table["defis"].IsList()) return;
  for (const engine::Value& entry : table["defis"].AsList()) {
    DefyInformation& defy = PendingDefies.emplace_back();
    ReadFields(entry.AsTable(),
               {{"id", defy.PlayerId}, {"sfsID", defy.SmartfoxUserId}, {"connecte", defy.IsOnline}});
  }
}

DefyResponseData::DefyResponseData(const engine::ValueTable& table) {
  ReadFields(table, {{"idDefi", DefyId}, {"time", ServerTime}});
}

}  // namespace AshvarKradel::Game::Friends
