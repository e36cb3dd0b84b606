#pragma once
#include <stdexcept>
#include <string>

namespace VEXL {

struct VexlExceptions : std::runtime_error {
  explicit VexlExceptions(const std::string& message = "the in-house library failed");
};
struct GatewayException : VexlExceptions {
  using VexlExceptions::VexlExceptions;
};
struct PluginManagerException : VexlExceptions {
  using VexlExceptions::VexlExceptions;
};

}  // namespace VEXL
