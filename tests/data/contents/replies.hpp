#pragma once
#include <functional>

#include "engine/base/value.hpp"

// Replies of the server with every key that the client reads, as short as they can be.
engine::Value StartUpReply();
engine::Value MainMenuReply();

// Puts something of every other kind in the place of every value of the reply, one at a time.
void ForEachDamage(const engine::Value& reply, const std::function<void(const engine::ValueTable&)>& use);
