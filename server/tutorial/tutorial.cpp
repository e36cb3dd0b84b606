#include "server/tutorial/tutorial.hpp"

#include <algorithm>

#include "engine/base/number_text.hpp"
#include "server/world/feature.hpp"
#include "server/world/player_state.hpp"

namespace server {

static constexpr const char* kProgress = "tutorial_progress";  // by the objectives' ids

static const ValueTable& Objectives(const World& world) {
  return world.data["tutorial_objectives"].AsTable();
}

static std::string IdOfObjective(const World& world, const std::string& slug) {
  for (auto& [id, objective] : Objectives(world))
    if (objective["slug"].AsText() == slug) return id.AsText();
  throw std::invalid_argument("the tutorial has no objective " + slug);
}

static int32_t TargetOf(const World& world, const std::string& id) {
  return Objectives(world)[id]["target"].AsInt();
}

static int32_t ProgressOf(const World& world, const ValueTable& player, const std::string& id) {
  if (!player.Has(kProgress)) return TargetOf(world, id);
  const Value& progress = player[kProgress][id];
  return progress.IsNone() ? 0 : progress.AsInt();
}

bool HasYetToReach(const World& world, const ValueTable& player, const std::string& slug) {
  std::string id = IdOfObjective(world, slug);
  return ProgressOf(world, player, id) < TargetOf(world, id);
}

Deck DeckOfFirstOpponent(const World& world) {
  std::vector<int32_t> cardIds;
  for (const Value& id : world.data["tutorial_opponent"].AsList()) cardIds.push_back(id.AsInt());
  return BareDeck(cardIds);
}

static void AddTutorialKeys(GatewayCall& call, ValueTable& reply) {
  ValueTable progress;
  ValueList completed;
  for (auto& [key, objective] : Objectives(call.world)) {
    std::string id = key.AsText();
    progress.Set(id, ProgressOf(call.world, *call.player, id));
    if (!HasYetToReach(call.world, *call.player, objective["slug"].AsText()))
      completed.emplace_back(engine::ParseInt(id).value_or(0));
  }
  reply.Set("tutorial", ValueTable{{"objectives", Objectives(call.world)},
                                   {"current_progress", progress},
                                   {"completed", completed},
                                   {"completed_max", completed}});
  if (!call.player->Has(kProgress)) return;
  Value defines = Copy(reply["defines"]);
  defines.AsTable().Set("TUTORIAL_ENABLED", true);
  reply.Set("defines", defines);
}

static ValueTable AddPlayerProgress(GatewayCall& call) {
  std::string id = std::to_string(call.parameters[size_t(0)].AsInt());
  int32_t more = call.parameters[1].AsInt();
  if (!Objectives(call.world).Has(id) || more < 0) return Refusal(call, "_SERVER_REFUSES");
  int32_t progress = ProgressOf(call.world, *call.player, id), missing = TargetOf(call.world, id) - progress;
  if (missing > 0) (*call.player)[kProgress].AsTable().Set(id, progress + std::min(more, missing));
  return Success({});
}

static void SetReached(World& world, ValueTable& player, const Value& slugs) {
  ValueTable progress;
  for (const Value& slug : slugs.AsList()) {
    std::string id = IdOfObjective(world, slug.AsText());
    progress.Set(id, TargetOf(world, id));
  }
  player.Set(kProgress, progress);
}

void AddTutorial(Features& features) {
  features.startUpReply.push_back(AddTutorialKeys);
  features.calls.Add("TutorialGateway_addPlayerProgress", AddPlayerProgress);
  features.states.Add("tutorial", SetReached);
}

}  // namespace server
