#pragma once
#include <deque>
#include <mutex>
#include <string>

#include "engine/base/value.hpp"
#include "server/players.hpp"

namespace server {

// What all servers here know: the game's data and its players. One call at a time works on it.
struct World {
  World(const std::string& folder, std::string playersFile);

  std::mutex mutex;
  engine::Value data;   // of data.json, where a name may be a key of the texts; no call changes it
  engine::Value texts;  // of texts.json: from a key to its text in each language
  Players players;
  std::string url;  // of this server
  int32_t minimumClientVersion = 0;
  int64_t maintenanceEnds = 0;  // in Unix seconds; announced while it isn't 0
  int fightPort = 0;            // of the real-time server
  std::deque<std::string> latestCalls;

  // In that language, in English where there is no other, else the key.
  std::string Text(const std::string& key, const std::string& language) const;
  void Note(std::string call);
};

}  // namespace server
