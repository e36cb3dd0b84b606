#pragma once
#include <functional>
#include <string>
#include <vector>

namespace engine {

struct OfferWall;
struct PhoneAchievements;
struct PhoneNotifications;  // both in notifications.hpp
struct PushMessaging;

enum class RunningPlatform {
  Android,
  Iphone,
  WebGL,
  MacPlayer,
  WindowsPlayer,
  LinuxPlayer,
  MacEditor,
  WindowsEditor,
  LinuxEditor
};

// An account that the player has with somebody else, and that the phone knows.
struct OutsideAccount {
  virtual ~OutsideAccount();
  virtual bool IsOffered() const { return false; }  // on this device
  virtual bool SetUp() { return true; }             // at the start of the application
  virtual bool IsSignedIn() const { return false; }
  // May ask the player. Calls back in every case, at once or later; then IsSignedIn tells how it went.
  virtual void SignIn(const std::vector<std::string>& /*permissions*/, std::function<void()> done) { done(); }
  virtual std::string UserId() const { return {}; }
  virtual std::string Token() const { return {}; }
};

// What the phone is and does for the game. Tests put their own in its place.
struct Platform {
  virtual ~Platform();
  virtual RunningPlatform Running() const { return RunningPlatform::Android; }
  virtual std::string PlatformName() const;    // "Android", "LinuxPlayer", ...
  virtual std::string SystemLanguage() const;  // "French", "English", ...
  virtual std::string ApplicationId() const { return "com.zolvek.ashvarkradel"; }
  virtual bool IsEditor() const { return false; }
  virtual bool IsDebugBuild() const { return false; }
  bool OpenAddress(const std::string& address);  // http, https, mailto and market only; false when refused
  virtual std::string Clipboard() const;
  virtual void SetClipboard(const std::string& text);
  // The player picks a photo: its file, or an empty path. Calls back in every case, at once or later. Here
  // the gallery is a folder of that name among the application's files, and its first one is taken.
  virtual void PickPhoto(std::function<void(const std::string& path)> done);
  virtual void Vibrate() {}
  virtual void KeepScreenOn(bool on);  // else it sleeps when the system wants it to
  virtual OutsideAccount& GooglePlay();
  virtual OutsideAccount& Facebook();
  virtual PhoneNotifications& Notifications();
  virtual PushMessaging& Push();
  virtual OfferWall& Offers();
  virtual PhoneAchievements& Achievements();

  static Platform& Current();
  static void Use(Platform* platform);  // null: the default one again

 protected:
  virtual bool Open(const std::string& address);  // one that has passed the test
};

}  // namespace engine
