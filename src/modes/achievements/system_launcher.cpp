#include "modes/achievements/system_launcher.hpp"

#include "engine/platform/platform.hpp"

namespace zolvek::system {

void social::SocialSystem::Authenticate() {
  engine::Platform::Current().GooglePlay().SignIn({}, [] {});
}

SystemLauncherWrapper::SystemLauncherWrapper() {
  _systems.Map<social::ISocialAchievement>(&_socialSystem);
}

}  // namespace zolvek::system
