#include "server/world/finished_match.hpp"

#include "server/world/challenges.hpp"
#include "server/world/feature.hpp"
#include "server/world/player_state.hpp"

namespace server {

void EndMatch(World& world, FinishedMatch& match) {
  for (size_t side : {0, 1}) {
    MatchSide& own = match.sides[side];
    ValueTable* player = own.isComputer ? nullptr : world.players.OfId(own.playerId);
    if (!player) continue;
    MatchEnd end{world, *player, match, own, match.sides[1 - side]};
    for (auto* listener : AllFeatures().matchEnded) listener(end);
    player->Set("end_game_reply", Copy(own.reply));
  }
  CloseChallenge(world, match.challengeId);
}

ValueTable EndGameReply(GatewayCall& call) {
  const Value& kept = (*call.player)["end_game_reply"];
  ValueTable reply = kept.IsTable() ? kept.AsTable() : ValueTable();
  reply.Set("success", true);
  for (auto* share : AllFeatures().endGameReply) share(call, reply);
  return reply;
}

}  // namespace server
