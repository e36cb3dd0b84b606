#include "server/pages.hpp"

#include "server/world.hpp"

namespace server {

static std::string Escaped(const std::string& text) {
  std::string escaped;
  for (char c : text) switch (c) {
      case '&':
        escaped += "&amp;";
        break;
      case '<':
        escaped += "&lt;";
        break;
      case '"':
        escaped += "&quot;";
        break;
      default:
        escaped += c;
    }
  return escaped;
}

static HttpAnswer Texts(const World& world, const std::string& language) {
  std::string xml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?><i18n><strings>";
  for (auto& [key, translations] : world.texts.AsTable())
    xml += "<text key=\"" + Escaped(key.AsText()) + "\">" + Escaped(world.Text(key.AsText(), language)) +
           "</text>";
  return {xml + "</strings></i18n>", "text/xml; charset=utf-8"};
}

static HttpAnswer FightServerAddress(const World& world) {
  return {"<?xml version=\"1.0\"?><SmartFoxClient><ip>127.0.0.1</ip><port>" +
              std::to_string(world.fightPort) + "</port><smartConnect>false</smartConnect></SmartFoxClient>",
          "text/xml; charset=utf-8"};
}

HttpAnswer AnswerPage(const World& world, const HttpCall& call) {
  if (call.path == "/i18n/toXML.php") return Texts(world, call.Field("lang"));
  if (call.path == "/config_corvo.xml") return FightServerAddress(world);
  return {"<html>There is no such page.</html>", "text/html", 404};
}

}  // namespace server
