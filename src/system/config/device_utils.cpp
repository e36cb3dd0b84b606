/*
 * Maps the running platform to the device type that the servers know. The editors count as Android
 * devices, and a platform without a case of its own goes out under the engine's name for it.
 */
#include "system/config/device_utils.hpp"

#include "engine/platform/platform.hpp"

namespace AshvarKradel {

std::string DeviceUtils::ComputeDeviceType() {
  using enum engine::RunningPlatform;
  const engine::Platform& platform = engine::Platform::Current();
  switch (platform.Running()) {
    case Android:
    case MacEditor:
    case WindowsEditor:
    case LinuxEditor:
      return "ANDROID_DEVICE";
    case Iphone:
      return "IOS_DEVICE";
    case MacPlayer:
      return "COMPUTER_MAC_DEVICE";
    case WindowsPlayer:
      return "COMPUTER_WIN_DEVICE";
    case LinuxPlayer:
      return "COMPUTER_LINUX_DEVICE";
    default:
      return platform.PlatformName();
  }
}

}  // namespace AshvarKradel
