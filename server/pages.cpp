/*
 * Answers plain HTTP requests by their path. AnswerPage compares whole paths first, then the
 * prefix of players' own pictures, and ends with a 404 for the rest. The answers are built on the
 * spot from the world: its texts as XML, the fight server's port, or a picture stored with a
 * player. Only linking a phone changes anything.
 */
#include "server/pages.hpp"

#include "engine/base/base64.hpp"
#include "engine/base/number_text.hpp"
#include "server/pictures.hpp"
#include "server/world.hpp"

namespace server {

// Looks at each character once, so the ampersands it writes aren't escaped again. The double quote
// matters because Texts puts keys inside a quoted attribute.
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

// The address is always the client's own machine; only the port comes from the world, which must
// know it before a client asks.
static HttpAnswer FightServerAddress(const World& world) {
  return {"<?xml version=\"1.0\"?><SmartFoxClient><ip>127.0.0.1</ip><port>" +
              std::to_string(world.fightPort) + "</port><smartConnect>true</smartConnect></SmartFoxClient>",
          "text/xml; charset=utf-8"};
}

static HttpAnswer NoSuchPage() {
  return {"<html>There is no such page.</html>", "text/html", 404};
}

// "/avatars/custom/p/p1000_1.png"
static HttpAnswer OwnPicture(World& world, const std::string& path) {
  // Nobody uploaded this one, so the picture server draws it.
  if (path.ends_with("/default.png")) return AnswerPicture("/avatars/default.png");
  const engine::ValueTable* player =
      world.players.Find("avatar", "avatar://custom/" + path.substr(path.rfind('/') + 1));
  // Both an unknown name and a picture that can't be decoded end as a 404.
  auto picture = player ? engine::FromBase64((*player)["avatar_picture"].AsText()) : std::nullopt;
  if (!picture) return NoSuchPage();
  return {*picture, path.ends_with(".jpg") ? "image/jpeg" : "image/png"};
}

// By this token the server could send messages to the player's phone.
static HttpAnswer LinkPhone(World& world, const HttpCall& call) {
  // A "jid" that isn't a number becomes 0, which no player gets as an id since Players::Add counts
  // from 1000.
  auto* player = world.players.OfId(engine::ParseInt(call.Field("jid")).value_or(0));
  if (!player) return NoSuchPage();
  player->Set("phone", call.Field("device_id"));
  return {"{\"success\": true}", "application/json"};
}

HttpAnswer AnswerPage(World& world, const HttpCall& call) {
  if (call.path == "/i18n/toXML.php") return Texts(world, call.Field("lang"));
  if (call.path == "/config_corvo.xml") return FightServerAddress(world);
  if (call.path == "/update") return {"The newest client is a git pull away.\n", "text/plain"};
  if (call.path == "/policies/tos_fr.pdf")
    return {"This server is yours. It asks nothing of you.\n", "text/plain"};
  if (call.path == "/registerGPNS.php") return LinkPhone(world, call);
  if (call.path.starts_with("/avatars/custom/")) return OwnPicture(world, call.path);
  return NoSuchPage();
}

}  // namespace server
