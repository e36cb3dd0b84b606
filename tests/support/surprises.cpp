/*
 * Lists things that happen to a player from outside, each a story with a function that brings it
 * about on a running client. They work through the server's world, the clocks or a restart, and
 * those that need an account do nothing while the client isn't in the game.
 */
#include "support/surprises.hpp"

#include "app/visits/way_home.hpp"
#include "server/world/player_state.hpp"
#include "support/whole_client.hpp"

// He may have no account yet.
static void PutInState(WholeClient& client, const engine::ValueTable& state) {
  if (!zolvek::app::IsInGame()) return;
  client.server->Do([&](server::World& world) {
    if (auto* player = world.players.OfId(client.Player().Id)) server::PutInState(world, *player, state);
  });
}

static void StayAway(WholeClient& client, double seconds) {
  // Both clocks move by the same amount while the engine is paused, so client and server agree on
  // the time when it goes on.
  client.engine->Pause(true);
  client.server->PutClockForward(seconds);
  engine::DateTime::SetUtcNow(engine::DateTime::UtcNow() + engine::TimeSpan::FromSeconds(seconds));
  client.engine->Pause(false);
}

std::span<const Surprise> HarmlessSurprises() {
  using engine::Value;
  constexpr double kDay = 86400;
  // Static because the returned span only points to it.
  static const Surprise kAll[] = {
      {"has the game closed and starts it again", [](WholeClient& client) { client.Restart(); }},
      {"looks at another program", [](WholeClient& client) { StayAway(client, 2); }},
      {"comes back the next day", [](WholeClient& client) { StayAway(client, kDay); }},
      {"comes back after a month", [](WholeClient& client) { StayAway(client, 31 * kDay); }},
      {"is invited",
       [](WholeClient& client) {
         PutInState(client, {{"invitations", Value::List({105})}});
       }},
      {"is challenged",
       [](WholeClient& client) {
         PutInState(client, {{"friends", Value::List({102})}, {"challenges", Value::List({102})}});
       }},
  };
  return kAll;
}

void CutLinks(WholeClient& client) {
  if (!zolvek::app::IsInGame()) return;
  client.server->Do([&](server::World& world) {
    // A room where the player has no link gives no guest and is passed over.
    for (auto* room : std::initializer_list<server::RoomServer*>{world.fight, world.social})
      if (server::Guest* guest = room->GuestOf(client.Player().Id)) room->Close(*guest);
  });
}
