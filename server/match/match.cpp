#include "server/match/match.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "server/realtime/fight_server.hpp"

namespace server {

// Arguments: the player's token, the game mode, the time, what the mode needs, the client's version.
static void Search(FightCall& call) {
  auto* token = call.arguments[0].Text();
  engine::ValueTable* player = token ? call.world.players.Find("token", *token) : nullptr;
  if (player) call.guest.player = (*player)["id"].AsInt();
}

static void StopSearch(FightCall& call) {
  call.guest.player = 0;
  call.AnswerText(RQ_RP::RP_ANNULATION_OK);
}

static void AddLoadingScreens(GatewayCall& call, ValueTable& reply) {
  reply.Set("loading_screens", call.world.data["loading_screens"]);
}

void AddMatch(Features& features) {
  AddMatchPictures(features);
  features.startUpReply.push_back(AddLoadingScreens);
  features.fightCommands.Add(RQ_RP::RQ_LOBBY_NEW_LOGIN, Search);
  features.fightCommands.Add(RQ_RP::RQ_ANNULER, StopSearch);
}

}  // namespace server
