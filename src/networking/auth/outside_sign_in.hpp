#pragma once
#include <string>
#include <vector>

#include "engine/platform/platform.hpp"
#include "engine/routine/routine.hpp"

namespace AshvarKradel::Networking::Authentication {

// Asks the player to sign in, unless they are. The account tells afterwards whether they did; a sign-in that
// never calls back is given up after some minutes.
engine::Routine SignIn(engine::OutsideAccount* account, std::vector<std::string> permissions);

}  // namespace AshvarKradel::Networking::Authentication
