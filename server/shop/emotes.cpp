#include "server/shop/shop.hpp"
#include "server/world/goods.hpp"
#include "server/world/tables.hpp"

// A player's "emotes" are those that they own, by their ids, each with whether it is switched on.
namespace server {

static const Value& SwitchOf(const ValueTable& player, const Value& emoteId) {  // none: it isn't theirs
  return player["emotes"][std::to_string(emoteId.AsInt())];
}

static void SetSwitch(ValueTable& player, const Value& emoteId, bool active) {
  player["emotes"].AsTable().Set(std::to_string(emoteId.AsInt()), active);
}

static void AddEmoteList(GatewayCall& call, ValueTable& reply) {
  ValueList emotes;
  for (const Value& known : call.world.data["emotes"].AsList()) {
    const Value &id = known["id"], &active = SwitchOf(*call.player, id);
    ValueTable emote{{"tri", id},
                     {"version", 1},
                     {"url", std::to_string(id.AsInt())},
                     {"sound", ""},
                     {"owned", !active.IsNone()},
                     {"active", active == Value(true)}};
    CopyKeys(known.AsTable(), {"id", "monnaie", "prix"}, emote);
    emotes.emplace_back(std::move(emote));
  }
  reply.Set("emotes", emotes);
}

// One that the player has already costs nothing.
static ValueTable BuyEmote(GatewayCall& call) {
  ValueTable& player = *call.player;
  const ValueTable& emote = WithId(call.world.data["emotes"], call.parameters[0].AsInt());
  bool isOwned = !SwitchOf(player, emote["id"]).IsNone();
  if (!isOwned && !Pay(player, CurrencyNamed(emote["monnaie"].AsText()), emote["prix"].AsInt()))
    return Refusal(call, kTooPoor);
  SetSwitch(player, emote["id"], true);
  return WithBalances(player);
}

static ValueTable SwitchEmote(GatewayCall& call) {
  if (SwitchOf(*call.player, call.parameters[0]).IsNone()) return Refusal(call, "_SERVER_REFUSES");
  SetSwitch(*call.player, call.parameters[0], call.parameters[1].AsBool());
  return Success();
}

void AddEmotes(Features& features) {
  features.calls.Add("Load_acheteEmote", BuyEmote);
  features.calls.Add("Load_activeEmote", SwitchEmote);
  features.startUpReply.push_back(AddEmoteList);
}

}  // namespace server
