#include "server/match/match.hpp"

#include <algorithm>

#include "engine/format/json.hpp"
#include "server/match/rigging.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

namespace server {

// Experience, soft currency and the count of matches. The other features follow the same end.
static void PayForMatch(MatchEnd& end) {
  end.own.gains.Set("cash", 0);
  end.own.gains.Set("xp", 0);
  end.own.gains.Set("new_level", 0);
  const Value& pay = end.world.data["match_pay"];
  if (!std::ranges::count(pay["modes"].AsList(), Value(end.match.mode))) return;
  const Value& due = pay["win_draw_loss"][size_t(end.own.outcome)];
  CountUp(end.player, due["count"].AsText());
  if (end.own.hasLeft) return;
  Give(end.player, Currency::Soft, due["cash"].AsInt());
  end.own.gains.Set("cash", due["cash"]);
  end.own.gains.Set("xp", due["xp"]);
  end.own.gains.Set("new_level", GiveExperience(end.player, due["xp"].AsInt()));
}

static void AddLoadingScreens(GatewayCall& call, ValueTable& reply) {
  reply.Set("loading_screens", call.world.data["loading_screens"]);
}

static void Rig(World& world, const std::string& json) {
  RigMatches(world, engine::ParseJson(json, engine::JsonNumbers::Exact).value_or(Value()).AsTable());
}

void AddMatch(Features& features) {
  AddMatchCommands(features);
  AddMatchPictures(features);
  features.calls.Add("Game_endGame", EndGameReply);
  features.startUpReply.push_back(AddLoadingScreens);
  features.matchEnded.push_back(PayForMatch);
  features.controls.Add("rig", Rig);
}

}  // namespace server
