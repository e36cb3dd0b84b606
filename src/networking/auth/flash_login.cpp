#include "networking/auth/flash_login.hpp"

#include "engine/storage/files.hpp"
#include "networking/auth/authentication_service.hpp"
#include "networking/auth/shared_object.hpp"

namespace AshvarKradel::Networking::Authentication {

static SharedObject ImportCache(const FlashLoginPlace& place) {
  for (const std::string& root : place.roots) {
    std::string file = root + place.applicationId + "/" + place.packageName +
                       "/Local Store/#SharedObjects/AshvarBattleMobile.swf/AshvarBattleCache.sol";
    if (auto bytes = engine::files::Read(file)) return SharedObjectParser::Parse(*bytes);
  }
  return {};
}

static std::string MethodOf(const std::string& autoLog, const FlashLogin& login) {
  if (autoLog == "gamecenter") return AUTO_AUTHENTICATION_METHOD_APPLE_GAME_CENTER;
  if (autoLog == "playcenter") return AUTO_AUTHENTICATION_METHOD_GOOGLEPLAY;
  if (autoLog == "facebook") return AUTO_AUTHENTICATION_METHOD_FACEBOOK;
  if (autoLog == "mobile" && !login.GuestToken.empty()) return AUTO_AUTHENTICATION_METHOD_TOKEN;
  if (autoLog == "zolvek" && !login.PasswordToken.empty() && !login.Iv.empty())
    return AUTO_AUTHENTICATION_METHOD_NICKNAME_PASSWORD_TOKEN;
  return {};
}

FlashLogin ReadFlashLogin(const FlashLoginPlace& place) {
  SharedObject cache = ImportCache(place);
  auto text = [&](std::string_view key) {
    std::string last;  // as a key may come twice
    for (const SOValue& value : cache.values)
      if (value.key == key) last = value.string_val.value_or("");
    return last;
  };
  FlashLogin login{text("uuid2"), text("login_pass"), text("iv"), ""};
  login.Method = MethodOf(text("autoLog"), login);
  return login;
}

}  // namespace AshvarKradel::Networking::Authentication
