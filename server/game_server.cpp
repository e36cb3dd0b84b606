#include "server/game_server.hpp"

#include <algorithm>
#include <chrono>

#include "engine/base/number_text.hpp"
#include "engine/base/running_time.hpp"
#include "engine/format/json.hpp"
#include "server/web/pictures.hpp"
#include "server/world/feature.hpp"
#include "server/world/player_state.hpp"
#include "system/config/config_site.hpp"

namespace server {

static constexpr double kFurthestForward = 366 * 86400;  // seconds, by one control call

static std::vector<GameServer*> turnedByHand;

GameServer::GameServer(Options options)
    : _world(ASHVAR_SERVER_DATA, std::move(options.playersFile)),
      _fight(_world, faults),
      _social(_world, faults),
      _front(options.port, [this](const HttpCall& call) { return Answer(call); }) {
  std::lock_guard lock(_world.mutex);
  _world.url = Url();
  engine::ValueTable& defines = _world.data["defines"].AsTable();
  defines.Set("SMARTFOX_SOCIAL_IP", "127.0.0.1");
  defines.Set("SMARTFOX_SOCIAL_PORT", _social.Port());
  defines.Set("SMARTFOX_BLUEBOX_PORT", Port());
  _world.fight = &_fight;
  _world.social = &_social;
  for (auto* start : AllFeatures().start) start(_world);
  if (options.turnsItsClock)
    _clockwork = std::jthread([this](std::stop_token stop) { TurnWithTheDevice(stop); });
  else
    turnedByHand.push_back(this);
}

GameServer::~GameServer() {
  std::erase(turnedByHand, this);
  _clockwork = {};
  Do([](World& world) {
    world.fight = nullptr;
    world.social = nullptr;
  });
  faults.Stop();
}

void GameServer::Serve(ConfigSite& site) const {
  site.SetRoot(Url());
}

void GameServer::Do(const std::function<void(World&)>& change) {
  std::lock_guard lock(_world.mutex);
  change(_world);
  _world.Save();
}

std::vector<std::string> GameServer::Calls() {
  std::lock_guard lock(_world.mutex);
  std::vector<std::string> calls(_world.latestCalls.begin(), _world.latestCalls.end());
  _world.latestCalls.clear();
  return calls;
}

// ---- players' states

static Value ReadState(std::string_view json) {
  auto state = engine::ParseJson(json, engine::JsonNumbers::Exact);
  if (!state || !state->IsTable()) throw std::invalid_argument("a player's state is a JSON table");
  for (auto& [key, value] : state->AsTable())
    if (!AllFeatures().states.Find(key.AsText()))
      throw std::invalid_argument("no player has a state " + key.AsText());
  return *state;
}

void GameServer::StartPlayersAs(std::string_view state) {
  Do([&](World& world) { world.startState = ReadState(state); });
}

void GameServer::PutInState(int32_t id, std::string_view state) {
  Do([&](World& world) {
    ValueTable* player = world.players.OfId(id);
    if (!player) throw std::invalid_argument("there is no such player");
    server::PutInState(world, *player, ReadState(state).AsTable());
  });
}

// ---- time

void GameServer::PutClockForward(double seconds) {
  Do([&](World& world) { world.PutClockForward(seconds); });
}

void GameServer::Turn(double seconds) {
  faults.Turn(seconds);
  _fight.Turn(seconds);
  _social.Turn(seconds);
  std::lock_guard lock(_world.mutex);
  double held = std::min(seconds, _clockIsHeldFor);
  _clockIsHeldFor -= held;
  if (_world.clock.Turn(seconds - held)) _world.Save();
}

void GameServer::TurnAll(double seconds) {
  for (GameServer* server : turnedByHand) server->Turn(seconds);
}

bool GameServer::WaitsForTurns() {
  return std::ranges::any_of(turnedByHand, [](GameServer* server) { return server->faults.WaitsForTurns(); });
}

void GameServer::TurnWithTheDevice(std::stop_token stop) {
  using namespace std::chrono_literals;
  for (double last = engine::RunningTime(); !stop.stop_requested();) {
    std::this_thread::sleep_for(20ms);
    double now = engine::RunningTime();
    Turn(now - std::exchange(last, now));
  }
}

// ---- calls

static HttpAnswer Garbage() {
  return {"{\"success\": tr\x01\xff <html>", "application/json"};
}

static HttpAnswer NotNow() {
  return {"<html>Not now.</html>", "text/html", 503};
}

HttpAnswer GameServer::Answer(const HttpCall& call) {
  if (call.path == "/control") return Control(call);
  if (call.path == Faults::kFightPosts)
    return AnswerFreely(call.path, [&] { return _fight.AnswerHttp(call); });
  if (call.path == Faults::kSocialPosts)
    return AnswerFreely(call.path, [&] { return _social.AnswerHttp(call); });
  if (call.path.starts_with("/pictures/"))
    return AnswerFreely(Faults::kPictures, [&] { return AnswerPicture(call.path, _world.data); });
  static const ConfigSite site;
  bool isGateway = call.path == "/" + site.gateway_folder + site.gateway_file;
  bool isInHouse = call.path == "/" + site.gateway_folder + site.vexl_gateway_file;
  std::string name = isGateway ? call.Field("action") : isInHouse ? InHouseActionOf(call) : call.path;
  Faults::Planned taken = faults.Take(name);
  Fault fault = taken.fault;

  std::unique_lock lock(_world.mutex);
  if (!_world.fight) return NotNow();  // the servers are starting or ending
  _world.Note(name);
  if (fault == Fault::Garbage) return Garbage();
  if (fault == Fault::Refuse && !isGateway && !isInHouse) return NotNow();
  HttpAnswer answer = isGateway   ? AnswerGateway(_world, call, fault)
                      : isInHouse ? AnswerInHouse(_world, call, fault)
                                  : AnswerPage(_world, call);
  _world.Save();
  lock.unlock();
  return Sent(std::move(answer), taken);
}

// What comes of an answer on its way.
HttpAnswer GameServer::Sent(HttpAnswer answer, const Faults::Planned& taken) {
  faults.KeepBack(taken);
  answer.cut = taken.fault == Fault::Cut;
  answer.withheld = taken.fault == Fault::HangUp;
  return answer;
}

// Other calls go on meanwhile: drawing takes a while, and a link holds the world when it has to.
HttpAnswer GameServer::AnswerFreely(const std::string& name, const std::function<HttpAnswer()>& make) {
  Faults::Planned taken = faults.Take(name);
  if (taken.fault == Fault::Garbage) return Garbage();
  if (taken.fault == Fault::Refuse) return NotNow();
  return Sent(make(), taken);
}

// What can be asked stands in main.cpp.
HttpAnswer GameServer::Control(const HttpCall& call) try {
  auto number = [&](const char* field, double fallback) {
    return engine::ParseDouble(call.Field(field)).value_or(fallback);
  };
  if (call.form.contains("next")) {
    Fault fault = Faults::FromName(call.Field("next"));
    if (fault == Fault::None) return {"there is no such fault\n", "text/plain", 400};
    faults.Next(fault, call.Field("call"), engine::CutToInt(number("times", 1)), number("seconds", 1));
  }
  if (call.form.contains("random")) faults.AtRandom(number("random", 0), uint64_t(number("seed", 1)));
  if (call.form.contains("stop")) faults.Stop();
  if (call.form.contains("oldest"))
    Do([&](World& world) { world.minimumClientVersion = engine::CutToInt(number("oldest", 0)); });
  if (call.form.contains("maintenance"))
    Do([&](World& world) {
      double seconds = number("maintenance", 0);
      world.maintenanceEnds = seconds > 0 ? world.Now() + int64_t(seconds) : 0;
    });
  if (call.form.contains("hold")) Do([&](World&) { _clockIsHeldFor = std::max(0.0, number("hold", 0)); });
  if (number("forward", 0) > 0) PutClockForward(std::min(number("forward", 0), kFurthestForward));
  if (call.form.contains("start")) StartPlayersAs(call.Field("start"));
  if (call.form.contains("state"))
    PutInState(engine::ParseInt(call.Field("player")).value_or(NewestPlayer()), call.Field("state"));
  for (auto& field : call.form)
    if (auto* control = AllFeatures().controls.Find(field.first))
      Do([&](World& world) { (*control)(world, field.second); });
  return {"ok\n", "text/plain"};
} catch (const std::exception& error) {
  return {error.what() + std::string("\n"), "text/plain", 400};
}

int32_t GameServer::NewestPlayer() {
  std::lock_guard lock(_world.mutex);
  int32_t newest = 0;
  for (const Value& player : _world.players.All()) newest = std::max(newest, IdOf(player.AsTable()));
  return newest;
}

}  // namespace server
