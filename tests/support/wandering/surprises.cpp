/*
 * Brings about what a wandering player may meet: harmless events, an emote at the table, and
 * breakdowns of the connection. Each list pairs a story with what makes it happen, and the changes
 * to the server's world run inside its Do.
 */
#include "support/wandering/surprises.hpp"

#include "app/visits/way_home.hpp"
#include "server/match/lobby.hpp"
#include "server/world/player_state.hpp"
#include "support/whole_client.hpp"

// There may be no account yet.
static void PutInState(WholeClient& client, const engine::ValueTable& state) {
  if (!zolvek::app::IsInGame()) return;
  client.server->Do([&](server::World& world) {
    if (auto* player = world.players.OfId(client.Player().Id)) server::PutInState(world, *player, state);
  });
}

static void StayAway(WholeClient& client, double seconds) {
  // The server's clock, the engine's real time and the client's date all move by the same amount
  // during the pause. If one stayed behind, the two sides would disagree on how long he was away.
  client.engine->Pause(true);
  client.server->PutClockForward(seconds);
  client.engine->GetClock().realTime += seconds;  // as the window does
  engine::DateTime::SetUtcNow(engine::DateTime::UtcNow() + engine::TimeSpan::FromSeconds(seconds));
  client.engine->Pause(false);
}

static void StartWithOldestVersion(WholeClient& client, int32_t version) {
  // Set before the restart, so that the client already meets the new minimum when it starts.
  client.server->Do([&](server::World& world) { world.minimumClientVersion = version; });
  client.Restart();
}

std::span<const Surprise> HarmlessSurprises() {
  using engine::Value;
  constexpr double kDay = 86400;
  static const Surprise kAll[] = {
      {"has the game closed and starts it again", [](WholeClient& client) { client.Restart(); }},
      {"has to update the game", [](WholeClient& client) { StartWithOldestVersion(client, 2'000'000); },
       [](WholeClient& client) { StartWithOldestVersion(client, 0); }},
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

static void CutLinks(WholeClient& client) {
  if (!zolvek::app::IsInGame()) return;
  client.server->Do([&](server::World& world) {
    for (auto* room : std::initializer_list<server::RoomServer*>{world.fight, world.social})
      if (server::Guest* guest = room->GuestOf(client.Player().Id)) room->Close(*guest);
  });
}

void GreetAtTable(WholeClient& client) {
  client.server->Do([&](server::World& world) {
    server::Guest* guest = world.fight->GuestOf(client.Player().Id);
    // Without a link there is no guest, and a guest may have no place at a table; in both cases
    // nothing happens. The sides are 0 and 1, so 1 - side is the opponent's.
    if (auto* place = guest ? server::Lobby::Of(world).PlaceOf(guest->id) : nullptr)
      place->table->RelayEmote(1 - place->side, 1);
  });
}

std::span<const Surprise> Breakdowns() {
  // The cut links stand here twice, so an even pick takes them two times in three.
  static const Surprise kAll[] = {
      {"loses both links", CutLinks},
      {"loses both links", CutLinks},
      {"rides through a tunnel",
       [](WholeClient& client) { client.server->faults.Next(server::Fault::Cut, "", 12); }},
  };
  return kAll;
}
