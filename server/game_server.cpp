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

HttpAnswer GameServer::Answer(const HttpCall& call) {
  if (call.path == "/control") return Control(call);
  if (call.path == "/fight") return _fight.AnswerHttp(call);
  if (call.path == "/social") return _social.AnswerHttp(call);
  if (call.path.starts_with("/pictures/")) return AnswerPicture(call.path);
  static const ConfigSite site;
  bool isGateway = call.path == "/" + site.gateway_folder + site.gateway_file;
  bool isInHouse = call.path == "/" + site.gateway_folder + site.vexl_gateway_file;
  std::string name = isGateway ? call.Field("action") : isInHouse ? InHouseActionOf(call) : call.path;
  Fault fault = faults.Take(name);

  std::lock_guard lock(_world.mutex);
  _world.Note(name);
  if (fault == Fault::Garbage) return {"{\"success\": tr\x01\xff <html>", "application/json"};
  if (fault == Fault::Refuse && !isGateway && !isInHouse) return {"<html>Not now.</html>", "text/html", 503};
  HttpAnswer answer = isGateway   ? AnswerGateway(_world, call, fault)
                      : isInHouse ? AnswerInHouse(_world, call, fault)
                                  : AnswerPage(_world, call);
  answer.cut = fault == Fault::Cut;
  return answer;
}

// What can be asked stands in main.cpp.
HttpAnswer GameServer::Control(const HttpCall& call) {
  auto number = [&](const char* field, double fallback) {
    return engine::ParseDouble(call.Field(field)).value_or(fallback);
  };
  if (call.form.contains("next"))
    faults.Next(Faults::FromName(call.Field("next")), call.Field("call"), int(number("times", 1)),
                number("seconds", 1));
  if (call.form.contains("random")) faults.AtRandom(number("random", 0), uint64_t(number("seed", 1)));
  if (call.form.contains("stop")) faults.Stop();
  if (call.form.contains("maintenance"))
    Do([&](World& world) {
      double seconds = number("maintenance", 0);
      world.maintenanceEnds = seconds > 0 ? engine::DateTime::UtcNow().UnixSeconds() + int64_t(seconds) : 0;
    });
  return {"ok\n", "text/plain"};
}

}  // namespace server
