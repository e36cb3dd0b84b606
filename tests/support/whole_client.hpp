#pragma once
#include <gtest/gtest.h>

#include <algorithm>

#include "app/visits/hand.hpp"
#include "data/player/local_player.hpp"
#include "engine/object/engine.hpp"
#include "server/game_server.hpp"
#include "support/log_recorder.hpp"
#include "support/phone.hpp"
#include "support/step_until.hpp"

using Calls = std::vector<std::string>;

// The whole client with all its screens, just started, beside a game server. Controls and texts are named as
// for a Hand.
struct WholeClient {
  static constexpr const char *kNickname = "Mirelle", *kPassword = "sept-de-pique",
                              *kMail = "mirelle@lac.example";
  enum class Way { Guest, Nickname, GooglePlay, Facebook };

  WholeClient();
  void Restart();  // on the same phone

  // These wait until a player could do so.
  testing::AssertionResult Reads(std::string_view key);
  testing::AssertionResult CanTap(std::string_view control);
  void Tap(std::string_view control);  // throws when he never can
  void Write(std::string_view field, const std::string& text);
  void PressBackKey();

  void FillInRegistration();
  // As a patient player does: whatever the screen asks for, again and again.
  testing::AssertionResult GoToMenu(Way way = Way::Guest);
  bool IsInMenu() const { return hand.CanTap("_LOG_OUT"); }

  void Wait(double seconds);             // the clock stands still while the server is waited for
  void WaitImpatiently(double seconds);  // it does not
  AshvarKradel::Player::LocalPlayer& Player() const;
  size_t PlayersOnServer();
  engine::Value OnServer(const char* key);  // of this player

  LogRecorder log;
  Phone phone;
  std::optional<server::GameServer> server{std::in_place};
  std::optional<engine::Engine> engine;
  zolvek::app::Hand hand;

 private:
  bool TapIfThere(std::string_view control);
  void TakeNextStep(Way way);
  void TryNickname();
  std::string Story() const;

  bool _hasTriedToRegister = false;
};
