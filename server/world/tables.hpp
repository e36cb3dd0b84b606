#pragma once
#include "server/world/world.hpp"

// Reading and changing what the data and the players' tables hold.
namespace server {

inline constexpr int64_t kDay = 86400;  // seconds

int32_t Setting(const World& world, const char* name);  // a number among the "defines"

int32_t CountOf(const Value& number, int32_t otherwise = 0);  // what isn't there counts as that
int32_t CountUp(ValueTable& table, const std::string& key, int32_t by = 1);  // gives the new count
ValueTable& TableIn(ValueTable& table, const std::string& key);              // an empty one at first

// The table of that "id" in a list.
const Value& FindWithId(const Value& list, const Value& id);  // none when there is none
ValueTable& WithId(const Value& list, int32_t id);            // throws then, which refuses the call

std::string DateText(int64_t time);  // "2024-05-17 21:04:00"

// A success that tells what the player has now.
ValueTable WithBalances(const ValueTable& player);
// For the calls whose client looks the text up by itself.
ValueTable PlainRefusal(const char* textKey);

}  // namespace server
