#pragma once
#include "contracts/shop/entry.hpp"
#include "contracts/shop/player_booster.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents {

// Makes the reward that the reveal shows for an entry. The balances run on from one entry to the next.
class EntryPackToPlayerBoosterDataParser : IEntryVisitor {
 public:
  explicit EntryPackToPlayerBoosterDataParser(Player::LocalPlayerAccountService& account);
  std::shared_ptr<PlayerBoosterReward> ToPlayerBooster(const Entry& entry);

 private:
  void Visit(const BoosterEntry& booster) override;
  void Visit(const CardEntry& card) override;
  void Visit(const CurrencyEntry& currency) override;
  void Visit(const ExtraDiceEntry& extraDice) override;
  void Visit(const ItemEntry& item) override;
  void Visit(const SealEntry& seal) override;
  void Visit(const ContentPackEntry& pack) override;
  template <class Reward>
  Reward& Make();

  Player::LocalPlayerAccountService& _account;
  int32_t _tempSoft, _tempHard;
  std::shared_ptr<PlayerBoosterReward> _reward;
};

}  // namespace AshvarKradel::Contents
