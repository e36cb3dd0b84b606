#pragma once
#include "server/world/world.hpp"

namespace server {

// A mail of the game itself: {"title": text key, "text": text key, "attachments": [reward entries]}. What is
// attached becomes a content pack when the player opens it.
void SendMail(World& world, ValueTable& player, const Value& mail);

}  // namespace server
