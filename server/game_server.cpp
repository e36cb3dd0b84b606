#include "server/game_server.hpp"

#include "engine/base/number_text.hpp"
#include "server/in_house_gateway.hpp"
#include "server/json_gateway.hpp"
#include "server/pages.hpp"
#include "server/pictures.hpp"
#include "system/config/config_site.hpp"

namespace server {

GameServer::GameServer(Options options)
    : _world(ASHVAR_SERVER_DATA, std::move(options.playersFile)),
      _fight(_world, faults),
      _social(_world, faults),
      _front(options.port, [this](const HttpCall& call) { return Answer(call); }) {
  std::lock_guard lock(_world.mutex);
  _world.url = Url();
  _world.fightPort = _fight.Port();
  engine::ValueTable& defines = _world.data["defines"].AsTable();
  defines.Set("SMARTFOX_SOCIAL_IP", "127.0.0.1");
  defines.Set("SMARTFOX_SOCIAL_PORT", _social.Port());
  defines.Set("SMARTFOX_BLUEBOX_PORT", Port());
}

GameServer::~GameServer() {
  faults.Stop();
}

void GameServer::Serve(ConfigSite& site) const {
  site.SetRoot(Url());
}

void GameServer::Do(const std::function<void(World&)>& change) {
  std::lock_guard lock(_world.mutex);
  change(_world);
}

std::vector<std::string> GameServer::Calls() {
  std::lock_guard lock(_world.mutex);
  std::vector<std::string> calls(_world.latestCalls.begin(), _world.latestCalls.end());
  _world.latestCalls.clear();
  return calls;
}

static HttpAnswer Garbage() {
  return {"{\"success\": tr\x01\xff <html>", "application/json"};
}

static HttpAnswer NotNow() {
  return {"<html>Not now.</html>", "text/html", 503};
}

HttpAnswer GameServer::Answer(const HttpCall& call) {
  if (call.path == "/control") return Control(call);
  if (call.path == "/fight") return _fight.AnswerHttp(call);
  if (call.path == "/social") return _social.AnswerHttp(call);
  if (call.path.starts_with("/pictures/")) return Picture(call);
  static const ConfigSite site;
  bool isGateway = call.path == "/" + site.gateway_folder + site.gateway_file;
  bool isInHouse = call.path == "/" + site.gateway_folder + site.vexl_gateway_file;
  std::string name = isGateway ? call.Field("action") : isInHouse ? InHouseActionOf(call) : call.path;
  Fault fault = faults.Take(name);

  std::lock_guard lock(_world.mutex);
  _world.Note(name);
  if (fault == Fault::Garbage) return Garbage();
  if (fault == Fault::Refuse && !isGateway && !isInHouse) return NotNow();
  HttpAnswer answer = isGateway   ? AnswerGateway(_world, call, fault)
                      : isInHouse ? AnswerInHouse(_world, call, fault)
                                  : AnswerPage(_world, call);
  answer.cut = fault == Fault::Cut;
  return answer;
}

// Drawing takes a while, and other calls go on meanwhile.
HttpAnswer GameServer::Picture(const HttpCall& call) {
  Fault fault = faults.Take(Faults::kPictures);
  if (fault == Fault::Garbage) return Garbage();
  if (fault == Fault::Refuse) return NotNow();
  HttpAnswer answer = AnswerPicture(call.path, _world.data);
  answer.cut = fault == Fault::Cut;
  return answer;
}

// What can be asked stands in main.cpp.
HttpAnswer GameServer::Control(const HttpCall& call) {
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
      world.maintenanceEnds = seconds > 0 ? engine::DateTime::UtcNow().UnixSeconds() + int64_t(seconds) : 0;
    });
  return {"ok\n", "text/plain"};
}

}  // namespace server
