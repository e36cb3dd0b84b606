#include "engine/base/number_text.hpp"
#include "server/friends/friends.hpp"

namespace server {

// A player's "relations" say for each other player's id what they are to each other. Both keep their side.
enum class Relation { None, Friend, Invited, InvitedBy };

static Relation RelationOf(const ValueTable& player, int32_t otherId) {
  return Relation(player["relations"][std::to_string(otherId)].Number().value_or(0));
}

static void SetSide(ValueTable& player, const ValueTable& other, Relation relation) {
  ValueTable& relations = player["relations"].AsTable();
  if (relation == Relation::None)
    relations.Remove(std::to_string(IdOf(other)));
  else
    relations.Set(std::to_string(IdOf(other)), int32_t(relation));
}

static void Relate(ValueTable& player, ValueTable& other, Relation relation) {
  if (!other.Has("relations")) other.Set("relations", Value::Table());  // who was last here long ago
  SetSide(player, other, relation);
  SetSide(other, player,
          relation == Relation::Invited     ? Relation::InvitedBy
          : relation == Relation::InvitedBy ? Relation::Invited
                                            : relation);
}

static std::vector<ValueTable*> Related(World& world, const ValueTable& player) {
  std::vector<ValueTable*> others;
  if (!player.Has("relations")) return others;
  for (auto& [id, relation] : player["relations"].AsTable())
    if (ValueTable* other = world.players.OfId(engine::ParseInt(id.AsText()).value_or(0)))
      others.push_back(other);
  return others;
}

bool AreFriends(const ValueTable& player, int32_t otherId) {
  return RelationOf(player, otherId) == Relation::Friend;
}

// ---- the residents

static void AcceptInAMoment(World& world, ValueTable& resident) {
  world.After(ResidentDelay(resident), [&world, &resident] {
    for (ValueTable* other : Related(world, resident))
      if (RelationOf(resident, IdOf(*other)) == Relation::InvitedBy)
        Relate(resident, *other, Relation::Friend);
  });
}

static void AcceptThoseOfTheLastRun(World& world) {
  for (const Value& player : world.players.All())
    if (IsResident(player.AsTable()) && player["relations"].Size() > 0)
      AcceptInAMoment(world, player.AsTable());
}

static void Greet(World& world, ValueTable& newcomer) {
  ValueTable* greeter = world.players.OfId(world.data["greeter"].AsInt());
  if (greeter && !IsResident(newcomer)) Relate(*greeter, newcomer, Relation::Invited);
}

// ---- calls

// Two who invite each other are friends.
static ValueTable Invite(GatewayCall& call) {
  for (const Value& id : call.parameters[0].AsList()) {
    ValueTable* other = call.world.players.OfId(id.AsInt());
    if (!other || other == call.player) return Refusal(call, "_FRIEND_UNKNOWN");
    Relation relation = RelationOf(*call.player, id.AsInt());
    if (relation == Relation::InvitedBy) Relate(*call.player, *other, Relation::Friend);
    if (relation == Relation::None) Relate(*call.player, *other, Relation::Invited);
    if (IsResident(*other)) AcceptInAMoment(call.world, *other);
  }
  return Success();
}

// It also succeeds when it is so already: the answer to an earlier call may have been lost.
static ValueTable Change(GatewayCall& call, Relation from, Relation to) {
  ValueTable* other = call.world.players.OfId(call.parameters[0].AsInt());
  if (!other) return Refusal(call, "_FRIEND_UNKNOWN");
  Relation relation = RelationOf(*call.player, IdOf(*other));
  if (relation != from && relation != to)
    return Refusal(call, from == Relation::Friend ? "_FRIEND_NO_MORE" : "_FRIEND_INVITATION_GONE");
  Relate(*call.player, *other, to);
  return Success();
}

static ValueTable Accept(GatewayCall& call) {
  return Change(call, Relation::InvitedBy, Relation::Friend);
}
static ValueTable Decline(GatewayCall& call) {
  return Change(call, Relation::InvitedBy, Relation::None);
}
static ValueTable Remove(GatewayCall& call) {
  return Change(call, Relation::Friend, Relation::None);
}

// Without a session it is no table, so that the client keeps the friends it knows.
static HttpAnswer FriendsPage(PageCall& call) {
  if (!call.player) return {"<html>Log in first.</html>"};
  ValueList entries;
  for (const ValueTable* other : Related(call.world, *call.player)) {
    Relation relation = RelationOf(*call.player, IdOf(*other));
    entries.push_back(ValueTable{{"id", IdOf(*other)},
                                 {"pseudo", NameOf(*other)},
                                 {"niveau", LevelOf(*other)},
                                 {"avatar", (*other)["avatar"]},
                                 {"avatarPortail", ""},
                                 {"nb_etoile_maitre", 0},
                                 {"sfsID", 0},
                                 {"stats", true},
                                 {"connecte", call.world.IsOnline(*other)},
                                 {"demande", relation == Relation::Invited},
                                 {"reception", relation == Relation::InvitedBy},
                                 {"portail", "mobile"}});
  }
  return JsonAnswer(ValueTable{{"amis", entries}});
}

static void CountFriends(World& world, const ValueTable& player, ValueTable& profile) {
  int32_t count = 0;
  for (const ValueTable* other : Related(world, player)) count += AreFriends(player, IdOf(*other));
  profile.Set("nbAmis", count);
}

// A state: these ids, and no others, are related to the player like that.
template <Relation relation>
static void SetRelated(World& world, ValueTable& player, const Value& ids) {
  for (ValueTable* other : Related(world, player))
    if (RelationOf(player, IdOf(*other)) == relation) Relate(player, *other, Relation::None);
  for (const Value& id : ids.AsList())
    if (ValueTable* other = world.players.OfId(id.AsInt())) Relate(player, *other, relation);
}

void AddRelations(Features& features) {
  features.calls.Add("Player_demandeAmi", Invite);
  features.calls.Add("Player_accepterDemandeAmi", Accept);
  features.calls.Add("Player_refuserDemandeAmi", Decline);
  features.calls.Add("Player_supprimerAmi", Remove);
  features.pages.Add("/tick_amis_v2.php", FriendsPage);
  features.profileReply.push_back(CountFriends);
  features.start.push_back(AcceptThoseOfTheLastRun);
  features.newPlayer.push_back(Greet);
  features.states.Add("friends", SetRelated<Relation::Friend>);
  features.states.Add("invitations", SetRelated<Relation::InvitedBy>);
}

}  // namespace server
