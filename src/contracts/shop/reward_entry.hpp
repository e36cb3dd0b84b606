#pragma once
#include "contracts/shop/entry.hpp"

namespace AshvarKradel::quests {

// One reward of a clan's quest, of an objective or of a league.
struct RewardEntry {
  std::shared_ptr<Contents::Entry> Entry;

  // Empty when it is no list; entries of unknown kinds are left out.
  static std::vector<RewardEntry> FromList(const engine::Value& list) {
    std::vector<RewardEntry> rewards;
    for (auto& entry : Contents::EntryGenerator::FromList(list)) rewards.push_back({entry});
    return rewards;
  }
};

}  // namespace AshvarKradel::quests
