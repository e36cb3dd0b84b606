/*
 * Joins a client engine and a game server so that a test can play as the client's player and check
 * both sides. Restart builds the engine anew while the server and its players live on. Each frame
 * turned here moves server and engine by the same time, and the assertions wait for a condition,
 * adding the story to the failure if it never comes true. The last methods look into the server's
 * world, or count the calls it has received.
 */
#include "support/whole_client.hpp"

#include <chrono>
#include <thread>

#include "app/features.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/format/json.hpp"
#include "system/config/config_site.hpp"
#include "system/registry/registry.hpp"

WholeClient::WholeClient() {
  Restart();
}

void WholeClient::Restart() {
  engine.reset();
  engine.emplace();
  // The server must know the site and the features must be registered before the client starts,
  // since it may use both from its first moment.
  server->Serve(zolvek::kradel::config::CurrentSite());
  zolvek::app::RegisterFeatures();
  zolvek::app::StartClient();
}

InMenu::InMenu(const std::string& state) {
  server->StartPlayersAs(state);
  GoHome();
  // Only the player made by GoHome gets the state; one who is made later, as after LogOut, starts
  // from the plain one.
  server->StartPlayersAs("{}");
  // Read only to empty the list, so that the first CallsOf of a test doesn't count the log-in.
  server->Calls();
}

// ---- waiting

bool WholeClient::TurnUntil(const Condition& isSo) {
  constexpr double kRealSeconds = 100;  // on a busy machine
  return StepUntil(isSo, kRealSeconds);
}

void WholeClient::TurnFrame() {
  // The server goes first, so an answer that it finishes in this frame can reach the client in the
  // same frame.
  server::GameServer::TurnAll(kFrame);
  engine->Step(kFrame);
}

std::string WholeClient::Story() const {
  constexpr size_t kLast = 20;
  std::vector<std::string> lines = log.Lines();
  std::string story = "\nThe end of the log:";
  // The min keeps the unsigned difference from wrapping: 50 lines start at 30, 5 lines start at 0.
  for (size_t i = lines.size() - std::min(lines.size(), kLast); i < lines.size(); ++i)
    story += "\n  " + lines[i];
  return story + PatientPlayer::Story();
}

testing::AssertionResult WholeClient::Expect(const std::string& what, const Condition& isSo) {
  if (ComesTrue(isSo)) return testing::AssertionSuccess();
  return testing::AssertionFailure() << "waited in vain " << what << Story();
}

testing::AssertionResult WholeClient::Reads(std::string_view text) {
  return Expect("to read " + std::string(text), [&] { return hand.Reads(text); });
}

testing::AssertionResult WholeClient::CanTap(std::string_view control) {
  return Expect("to tap " + std::string(control), [&] { return hand.CanTap(control); });
}

testing::AssertionResult WholeClient::Shows(std::string_view thing, std::string_view text) {
  return Expect("for " + std::string(thing) + " to show " + std::string(text),
                [&] { return hand.TextOf(thing) == text; });
}

testing::AssertionResult WholeClient::Shows(std::string_view thing, int64_t number) {
  return Expect("for " + std::string(thing) + " to show " + std::to_string(number),
                [&] { return hand.NumberOf(thing) == number; });
}

testing::AssertionResult WholeClient::ComesHome() {
  return Expect("for the home page", [&] { return IsAtHome(); });
}

// Twice as fast as the real time: so all other answers come while the one that is kept back is still waited
// for.
void WholeClient::Hurry(const Condition& isSo) {
  constexpr double kLongest = 8;
  // The limit is on the engine's clock: at 0.02 a turn, 8 seconds are about 400 turns, with some 4
  // real seconds of sleep. A condition that already holds costs no turn.
  for (double end = engine::Now().realTime + kLongest; !isSo(); WaitImpatiently(0.02)) {
    if (engine::Now().realTime > end) throw std::runtime_error("hurried in vain" + Story());
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
}

// ---- ways

testing::AssertionResult WholeClient::GoToMenu(Way way) try {
  GoHome(way);
  return testing::AssertionSuccess();
} catch (const std::runtime_error& failure) {
  return testing::AssertionFailure() << failure.what();
}

void WholeClient::LogInAs(const std::string& state) {
  // Unlike in InMenu, the state stays set afterwards, so later new players get it too.
  server->StartPlayersAs(state);
  Tap("_PLAY_NOW");
}

void WholeClient::LogOut() {
  Tap("_HOME_SETTINGS");
  Tap("_LOG_OUT");
  Tap("_OUI");
}

// ---- what the server knows

AshvarKradel::Player::LocalPlayer& WholeClient::Player() const {
  // Looked up on each call, because a restart registers the features again. Don't keep the
  // reference across one.
  return zolvek::system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player;
}

size_t WholeClient::PlayersOnServer() {
  size_t count = 0;
  server->Do([&](server::World& world) { count = world.players.Count(); });
  return count;
}

engine::Value WholeClient::OnServer(const char* key) {
  return OnServerOf(Player().Id, key);
}

engine::Value WholeClient::OnServerOf(int32_t player, const char* key) {
  // The id must be of a player that the server has, for the result of OfId is used unchecked.
  std::string copy;  // what the value shares with the server goes on changing there
  server->Do([&](server::World& world) { copy = engine::WriteJson((*world.players.OfId(player))[key]); });
  return *engine::ParseJson(copy, engine::JsonNumbers::Exact);
}

int WholeClient::CallsOf(const std::string& call) {
  // Asking empties the list for every name: after the calls A, B, A, CallsOf("A") gives 2, and
  // CallsOf("B") right after it gives 0.
  return int(std::ranges::count(server->Calls(), call));
}
