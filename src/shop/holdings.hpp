#pragma once
#include "data/player/player_card.hpp"

// What the replies of purchases and openings tell of the player's belongings. What one of them leaves out
// stays as it is.
namespace AshvarKradel::Shop {

struct Balances {
  int32_t Soft = -1, Hard = -1;  // negative: not told

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"cash", Soft}, {"coins", Hard}}); }
  void Apply() const;  // to the local player
};

struct Holdings {
  Shop::Balances Balances;
  std::optional<Contents::PlayerCardDatas> LocalPlayerCards;  // all of them
  std::optional<std::vector<int32_t>> UnlockableCards;

  Holdings() = default;
  explicit Holdings(const engine::ValueTable& reply);
  void Apply() const;
};

}  // namespace AshvarKradel::Shop
