#include "support/whole_client.hpp"

#include <chrono>
#include <thread>

#include "app/features.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/ui/toggle.hpp"
#include "system/config/config_site.hpp"
#include "system/registry/registry.hpp"

static constexpr double kPatience = 40;  // real seconds, on a busy machine

WholeClient::WholeClient() {
  Restart();
}

void WholeClient::Restart() {
  engine.reset();
  engine.emplace();
  server->Serve(engine->Assets().Shared<zolvek::kradel::config::ConfigSiteWrapper>().Profile);
  zolvek::app::RegisterFeatures();
  zolvek::app::StartClient();
}

std::string WholeClient::Story() const {
  constexpr size_t kLast = 30;
  std::vector<std::string> lines = log.Lines();
  std::string story;
  for (size_t i = lines.size() - std::min(lines.size(), kLast); i < lines.size(); ++i)
    story += "\n  " + lines[i];
  return story;
}

testing::AssertionResult WholeClient::Reads(std::string_view key) {
  return StepUntil([&] { return hand.Reads(key); }, kPatience) << " to read: " << key << Story();
}

testing::AssertionResult WholeClient::CanTap(std::string_view control) {
  return StepUntil([&] { return hand.CanTap(control); }, kPatience) << " to tap: " << control << Story();
}

void WholeClient::Tap(std::string_view control) {
  EXPECT_TRUE(CanTap(control));
  hand.Tap(control);
}

void WholeClient::Write(std::string_view field, const std::string& text) {
  EXPECT_TRUE(CanTap(field));
  hand.Write(field, text);
}

void WholeClient::PressBackKey() {
  hand.Press(engine::Key::Escape);
  Wait(0.3);
}

// ---- the patient player

void WholeClient::FillInRegistration() {
  Write("_FIELD_NICKNAME", kNickname);
  Write("_FIELD_PASSWORD", kPassword);
  Write("_FIELD_MAIL", kMail);
  Tap("_ACCEPT_TERMS");
}

bool WholeClient::TapIfThere(std::string_view control) {
  if (!hand.CanTap(control)) return false;
  hand.Tap(control);
  return true;
}

// He can't know whether a registration without an answer was taken, so he tries both by turns.
void WholeClient::TryNickname() {
  if (std::exchange(_hasTriedToRegister, !_hasTriedToRegister)) {
    Tap("_HAVE_ACCOUNT");
    Write("_FIELD_NICKNAME", kNickname);
    Write("_FIELD_PASSWORD", kPassword);
    Tap("_LOG_IN");
  } else {
    Tap("_CREATE_ACCOUNT");
    FillInRegistration();
    Tap("_REGISTER");
  }
}

void WholeClient::TakeNextStep(Way way) {
  for (const char* obvious : {"_BTN_RETRY", "_BTN_OK", "_OK", "_CONTINUE", "back"})
    if (TapIfThere(obvious)) return;
  if (!hand.CanTap("_PLAY_NOW")) return;
  if (way == Way::Nickname) return TryNickname();
  hand.Tap(way == Way::Guest ? "_PLAY_NOW" : way == Way::GooglePlay ? "_GOOGLE_PLAY" : "_FACEBOOK");
}

testing::AssertionResult WholeClient::GoToMenu(Way way) {
  constexpr double kSecondsBetweenLooks = 0.25;
  double nextLook = 0;
  auto isThere = [&] {
    if (engine::Now().realTime < nextLook) return false;
    nextLook = engine::Now().realTime + kSecondsBetweenLooks;
    if (IsInMenu()) return true;
    TakeNextStep(way);
    return false;
  };
  return StepUntil(isThere, kPatience) << Story();
}

// ---- time, and what the server knows

void WholeClient::Wait(double seconds) {
  double end = engine::Now().realTime + seconds;
  EXPECT_TRUE(StepUntil([&] { return engine::Now().realTime >= end; }, kPatience));
}

void WholeClient::WaitImpatiently(double seconds) {
  for (double end = engine::Now().realTime + seconds; engine::Now().realTime < end;) {
    std::this_thread::sleep_for(std::chrono::microseconds(200));
    engine->Step(1 / 60.f);
  }
}

AshvarKradel::Player::LocalPlayer& WholeClient::Player() const {
  return zolvek::system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player;
}

size_t WholeClient::PlayersOnServer() {
  size_t count = 0;
  server->Do([&](server::World& world) { count = world.players.Count(); });
  return count;
}

engine::Value WholeClient::OnServer(const char* key) {
  engine::Value value;
  server->Do([&](server::World& world) { value = (*world.players.OfId(Player().Id))[key]; });
  return value;
}
