#pragma once
#include "server/clans/clans.hpp"

// Each clan has a room on the social server. Its latest entries are stored as the client reads them.
namespace server {

// Each level of a record has a table of its own, under the level's name.
Value Record(const char* className, int32_t id, ValueTable levels);
// A new entry of that kind, "MessageText" or another, with the levels of its message and of its proxy.
Value ChatEntry(World& world, const ValueTable& sender, const std::string& kind, ValueTable ofMessage,
                ValueTable ofProxy = {});
bool FitsInChat(const std::string& words);

ValueList& ChatOf(World& world, int32_t clan);
int32_t LatestMessageOf(World& world, int32_t clan);  // 0: none
void Post(World& world, int32_t clan, const Value& entry);
void TellClan(World& world, int32_t clan, const char* command, ValueTable parameters);
ValueTable* SpeakerOf(SocialCall& call);  // null when they aren't a member, or no more
void ShutOutOfChat(World& world, const ValueTable& player);

// Lines of residents: {"from": 101, "text": "…", "minutes_ago": 5}; with "against" and "score" in place of
// the text, how a challenge ended; with "kind" and "says", any message. An "unsigned" one names no sender.
void PostScript(World& world, int32_t clan, const Value& lines);
ValueTable* ResidentOnline(World& world, int32_t clan);  // null when there is none
void GreetNewcomer(World& world, const ValueTable& player);

// ---- in join_requests.cpp
void PostJoinRequest(World& world, int32_t clan, const ValueTable& player, const std::string& words);

// ---- in challenges.cpp
ValueList OpenChallengesOf(World& world, int32_t clan);
void WithdrawChallenge(World& world, int32_t owner);
struct ChallengeSide {
  std::string name;
  int32_t score;
  bool hasWon;
};
Value ResultEntry(World& world, const ValueTable& signer, const ChallengeSide& owner,
                  const ChallengeSide& opponent);

}  // namespace server
