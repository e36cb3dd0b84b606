#pragma once
#include "server/world/world.hpp"

// A player's "password" is a salted, slow hash: {"rounds", "salt", "hash"}.
namespace server {

void SetPassword(const World& world, ValueTable& player, const std::string& password);
bool IsPasswordOf(const ValueTable& player, const std::string& password);
void HashReadablePasswords(World& world);  // the first servers kept them as they were typed

}  // namespace server
