#pragma once
#include "game/register_game.hpp"
#include "modes/register_modes.hpp"
#include "server/world/feature.hpp"
#include "server/world/finished_match.hpp"
#include "shop/register_shop.hpp"
#include "support/logged_in.hpp"
#include "system/registry/registry.hpp"

// A client with the services of the modes, whose player begins in a given state.
struct ModesClient : LoggedIn {
  explicit ModesClient(std::string_view state = "{}")
      : LoggedIn({AshvarKradel::Shop::RegisterShop, AshvarKradel::RegisterModes, AshvarKradel::RegisterGame},
                 ServerFor(state)) {}

  static std::shared_ptr<server::GameServer> ServerFor(std::string_view state) {
    auto prepared = std::make_shared<server::GameServer>();
    prepared->StartPlayersAs(state);
    return prepared;
  }

  bool Succeeds(const std::shared_ptr<AshvarKradel::operation::IOperation>& operation) {
    EXPECT_TRUE(Finish(*operation));
    return operation->Success();
  }
  void Settle() {
    EXPECT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }));
  }
  int CallsOf(const std::string& action) { return int(std::ranges::count(server.Calls(), action)); }

  // Ends a match on the server, as the referee does. Gives the player's side, with what the features added.
  server::MatchSide EndMatch(server::FinishedMatch match) {
    match.sides[0].playerId = player.Id;
    match.sides[1].isComputer = true;
    server.Do([&](server::World& world) {
      match.startedAt = world.Now() - 120;
      server::EndMatch(world, match);
    });
    return match.sides[0];
  }
  server::MatchSide EndMatch(const char* mode, server::Outcome outcome) {
    server::FinishedMatch match;
    match.mode = mode;
    match.sides[0].outcome = outcome;
    return EndMatch(match);
  }
};

// Counts how often an event is raised.
struct Heard : engine::Object {
  template <class... Args>
  explicit Heard(engine::Event<Args...>& event) {
    event.Add(this, &Heard::Count<Args...>);
  }
  template <class... Args>
  void Count(Args...) {
    ++times;
  }
  int times = 0;
};
