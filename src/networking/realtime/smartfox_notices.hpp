#pragma once
#include <string>

#include "networking/realtime/i_smartfox_service.hpp"

namespace AshvarKradel::Networking::Smartfox {

// Raises the event that belongs to a notice which the link has nothing to do with itself. Throws when the
// notice lacks something; unknown ones are ignored.
void ForwardNotice(SmartfoxEvents& events, const std::string& kind, const engine::Value& notice);

}  // namespace AshvarKradel::Networking::Smartfox
