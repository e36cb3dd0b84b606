#include "engine/format/base64.hpp"
#include "server/account/account.hpp"
#include "server/realtime/fight_server.hpp"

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

static HttpAnswer Texts(PageCall& call) {
  const World& world = call.world;
  std::string language = call.http.Field("lang");
  std::string xml = "<?xml version=\"1.0\" encoding=\"UTF-8\"?><i18n><strings>";
  for (auto& [key, translations] : world.texts.AsTable())
    xml += "<text key=\"" + Escaped(key.AsText()) + "\">" + Escaped(world.Text(key.AsText(), language)) +
           "</text>";
  return {xml + "</strings></i18n>", "text/xml; charset=utf-8"};
}

static HttpAnswer FightServerAddress(PageCall& call) {
  return {"<?xml version=\"1.0\"?><SmartFoxClient><ip>127.0.0.1</ip><port>" +
              std::to_string(call.world.fight->Port()) +
              "</port><smartConnect>true</smartConnect></SmartFoxClient>",
          "text/xml; charset=utf-8"};
}

// "/avatars/custom/p/p1000_1.png"
static HttpAnswer OwnPicture(PageCall& call) {
  const std::string& path = call.http.path;
  if (path.ends_with("/default.png")) return AnswerPicture("/avatars/default.png");
  constexpr std::string_view kHero = "/hero";  // "/avatars/custom/h/hero131.png"
  if (size_t at = path.rfind(kHero); at != path.npos)
    return AnswerPicture("/heroes/" + path.substr(at + kHero.size()));
  const engine::ValueTable* player =
      call.world.players.Find("avatar", "avatar://custom/" + path.substr(path.rfind('/') + 1));
  auto picture = player ? engine::FromBase64((*player)["avatar_picture"].AsText()) : std::nullopt;
  if (!picture) return NoSuchPage();
  return {*picture, path.ends_with(".jpg") ? "image/jpeg" : "image/png"};
}

// By this token the server could send messages to the player's phone.
static HttpAnswer LinkPhone(PageCall& call) {
  if (!call.player) return NoSuchPage();
  call.player->Set("phone", call.http.Field("device_id"));
  return JsonAnswer(Success());
}

static HttpAnswer Update(PageCall&) {
  return {"The newest client is a git pull away.\n", "text/plain"};
}

static HttpAnswer Terms(PageCall&) {
  return {"This server is yours. It asks nothing of you.\n", "text/plain"};
}

void AddAccountPages(Features& features) {
  features.pages.Add("/i18n/toXML.php", Texts);
  features.pages.Add("/config_corvo.xml", FightServerAddress);
  features.pages.Add("/update", Update);
  features.pages.Add("/policies/tos_fr.pdf", Terms);
  features.pages.Add("/registerGPNS.php", LinkPhone);
  features.pages.Add("/avatars/", OwnPicture);
}

}  // namespace server
