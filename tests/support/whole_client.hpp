#pragma once
#include <gtest/gtest.h>

#include <algorithm>

#include "app/visits/patient_player.hpp"
#include "data/player/local_player.hpp"
#include "engine/object/engine.hpp"
#include "server/game_server.hpp"
#include "support/log_recorder.hpp"
#include "support/no_exceptions.hpp"
#include "support/phone.hpp"
#include "support/step_until.hpp"

using Calls = std::vector<std::string>;

// The whole client with all its screens, just started, beside a game server; and its player. Controls and
// texts are named as for a Hand.
struct WholeClient : zolvek::app::PatientPlayer {
  WholeClient();
  void Restart();  // on the same phone

  // These wait until it is so.
  testing::AssertionResult Reads(std::string_view text);
  testing::AssertionResult CanTap(std::string_view control);
  testing::AssertionResult Shows(std::string_view thing, std::string_view text);
  testing::AssertionResult Shows(std::string_view thing, int64_t number);
  testing::AssertionResult ComesHome();  // without a tap
  // Also while the server keeps an answer back, for which the clock else stands still. Throws after some
  // seconds.
  void Hurry(const Condition& isSo);

  testing::AssertionResult GoToMenu(Way way = Way::Guest);  // GoHome, for an assertion
  void LogInAs(const std::string& state);  // a new guest, from the first page; what opens then stays open
  void LogOut();                           // from the home page

  AshvarKradel::Player::LocalPlayer& Player() const;
  size_t PlayersOnServer();
  engine::Value OnServer(const char* key);  // of this player
  engine::Value OnServerOf(int32_t player, const char* key);
  int CallsOf(const std::string& call);  // since the server was last asked for its calls

  std::string Story() const override;  // the end of the log, and the screen

  LogRecorder log;
  NoExceptions exceptions;
  Phone phone;
  std::optional<server::GameServer> server{std::in_place};
  std::optional<engine::Engine> engine;

 private:
  bool TurnUntil(const Condition& isSo) override;
  void TurnFrame() override;
  testing::AssertionResult Expect(const std::string& what, const Condition& isSo);
};

// At the home page, as a player in that state (server/world/player_state.hpp). What opened with the menu is
// closed, and the server's calls so far are forgotten.
//   InMenu client(R"({"level": 5, "cash": 9000})");
struct InMenu : WholeClient {
  explicit InMenu(const std::string& state = "{}");
};
