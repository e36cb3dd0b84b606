#pragma once
#include <vector>

#include "server/world/feature.hpp"

// A clan is a stored table: "id", "name", "description", "type", "location", "minimum". Who belongs to it
// stands with the players.
namespace server {

ValueTable* FindClan(World& world, int32_t id);                    // null when there is none
ValueTable* FindClanNamed(World& world, const std::string& name);  // in any letter case
std::vector<ValueTable*> AllClans(World& world);
ValueTable& FoundClan(World& world, ValueTable settings);  // gives it an id

int32_t ClanIdOf(const ValueTable& player);  // 0: none
ValueTable* ClanOf(World& world, const ValueTable& player);
std::vector<ValueTable*> MembersOf(World& world, int32_t clan);
int32_t ScoreOf(World& world, int32_t clan);  // the league points of all its members
bool HasRoom(World& world, int32_t clan);

// In the reader's language.
std::string TextFor(const World& world, const ValueTable& reader, const std::string& key);

// A role is a table of the data: "id", "slug", "power".
const Value& RoleNamed(const World& world, const std::string& slug);
const Value& RoleOf(const World& world, const ValueTable& member);
int32_t PowerOf(const World& world, const ValueTable& member);
bool IsClanAdmin(const World& world, const ValueTable& member);
void GiveRole(World& world, ValueTable& member, const Value& role);  // a new leader relieves the old one

void JoinClan(World& world, ValueTable& player, const ValueTable& clan);  // its founder as the leader
void LeaveClan(World& world, ValueTable& player);  // the next in rank succeeds a leader; an empty clan ends

int32_t NextNumber(World& world, const char* counter);  // from 1, and never the same again

void AddClanCalls(Features& features);
void AddChat(Features& features);
void AddJoinRequests(Features& features);
void AddClanChallenges(Features& features);
void AddClanQuests(Features& features);

}  // namespace server
