#pragma once
#include <string>

namespace engine {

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
  virtual void Vibrate() {}
  virtual void KeepScreenOn(bool) {}

  static Platform& Current();
  static void Use(Platform* platform);  // null: the default one again

 protected:
  virtual bool Open(const std::string& address);  // one that has passed the test
};

}  // namespace engine
