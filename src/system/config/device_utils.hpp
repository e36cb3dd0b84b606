#pragma once
#include <string>

namespace AshvarKradel::DeviceUtils {

// What the servers call the kind of device that the client runs on: "ANDROID_DEVICE".
std::string ComputeDeviceType();

}  // namespace AshvarKradel::DeviceUtils
