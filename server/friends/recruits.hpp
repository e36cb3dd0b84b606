#pragma once
#include "server/world/world.hpp"

namespace server {

std::string ReferralCodeOf(const ValueTable& player);

// By mail, to whoever has that code; once for each recruit.
void ThankRecruiter(World& world, ValueTable& recruit, const std::string& code);

}  // namespace server
