#include "engine/platform/platform.hpp"

#include <SDL_clipboard.h>
#include <SDL_locale.h>
#include <SDL_misc.h>
#include <SDL_video.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>

#include "engine/base/log.hpp"
#include "engine/platform/achievements.hpp"
#include "engine/platform/notifications.hpp"
#include "engine/platform/offer_wall.hpp"
#include "engine/storage/files.hpp"

namespace engine {

static Platform* used = nullptr;

Platform::~Platform() {
  if (used == this) used = nullptr;
}

Platform& Platform::Current() {
  static Platform standard;
  return used ? *used : standard;
}

void Platform::Use(Platform* platform) {
  used = platform;
}

OutsideAccount::~OutsideAccount() = default;

static OutsideAccount& NoAccount() {
  static OutsideAccount account;
  return account;
}
OutsideAccount& Platform::GooglePlay() {
  return NoAccount();
}
OutsideAccount& Platform::Facebook() {
  return NoAccount();
}

PhoneNotifications::~PhoneNotifications() = default;
PushMessaging::~PushMessaging() = default;

PhoneNotifications& Platform::Notifications() {
  static PhoneNotifications none;
  return none;
}
PushMessaging& Platform::Push() {
  static PushMessaging silent;
  return silent;
}

OfferWall::~OfferWall() = default;

OfferWall& Platform::Offers() {
  static OfferWall none;
  return none;
}

PhoneAchievements::~PhoneAchievements() = default;

void PhoneAchievements::Authenticate(std::function<void(bool)> done) {
  Platform::Current().GooglePlay().SignIn({}, [this, done] { done(IsAuthenticated()); });
}
bool PhoneAchievements::IsAuthenticated() const {
  return Platform::Current().GooglePlay().IsSignedIn();
}
PhoneAchievements& Platform::Achievements() {
  static PhoneAchievements none;
  return none;
}

std::string Platform::PlatformName() const {
  static constexpr const char* kNames[] = {"Android",   "Iphone",        "WebGL",
                                           "MacPlayer", "WindowsPlayer", "LinuxPlayer",
                                           "MacEditor", "WindowsEditor", "LinuxEditor"};
  return kNames[int(Running())];
}

// Such as "fr". SDL only knows LANG, which two others go before.
static std::string LanguageCode() {
  for (const char* locale : {getenv("LC_ALL"), getenv("LC_MESSAGES")})
    if (locale && *locale) return {locale, strcspn(locale, "_.@")};
  SDL_Locale* locales = SDL_GetPreferredLocales();
  std::string code = locales && locales->language ? locales->language : "en";
  SDL_free(locales);
  return code;
}

std::string Platform::SystemLanguage() const {
  static constexpr std::pair<std::string_view, const char*> kNames[] = {
      {"fr", "French"},     {"es", "Spanish"}, {"ca", "Catalan"}, {"de", "German"}, {"it", "Italian"},
      {"pt", "Portuguese"}, {"ru", "Russian"}, {"zh", "Chinese"}, {"en", "English"}};
  std::string code = LanguageCode();
  auto found =
      std::find_if(std::begin(kNames), std::end(kNames), [&](auto& name) { return name.first == code; });
  return found == std::end(kNames) ? "Unknown" : found->second;
}

bool Platform::OpenAddress(const std::string& address) {
  static constexpr std::string_view kAllowed[] = {"http://", "https://", "mailto:", "market://"};
  std::string scheme = address.substr(0, 10);
  std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return tolower(c); });
  bool allowed = std::any_of(std::begin(kAllowed), std::end(kAllowed),
                             [&](std::string_view start) { return scheme.starts_with(start); });
  bool printable =
      std::all_of(address.begin(), address.end(), [](unsigned char c) { return c > ' ' && c != 127; });
  if (allowed && printable) return Open(address);
  LogWarning("This address is not opened: " + address);
  return false;
}

bool Platform::Open(const std::string& address) {
  // A browser outlives the game, and must not keep its connections or its local server alive.
  close_range(STDERR_FILENO + 1, ~0u, CLOSE_RANGE_CLOEXEC);
  return SDL_OpenURL(address.c_str()) == 0;  // starts the system's opener, without a shell
}

std::string Platform::Clipboard() const {
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void Platform::SetClipboard(const std::string& text) {
  SDL_SetClipboardText(text.c_str());
}

void Platform::KeepScreenOn(bool on) {
  on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Platform::PickPhoto(std::function<void(const std::string&)> done) {
  std::string gallery = files::PersistentFolder() + "/gallery";
  std::vector<std::string> photos = files::List(gallery);
  if (photos.empty()) LogWarning("There is no photo to pick. Put one into " + gallery);
  done(photos.empty() ? "" : gallery + "/" + photos.front());
}

}  // namespace engine
