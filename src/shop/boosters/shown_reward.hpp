#pragma once
#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "networking/operation/operation.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Contents {
struct IBoosterService;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Shop {

// The reward that the reveal shows, and what its buttons do. It takes one choice: a second press does
// nothing, unless the first was a conversion or a reroll that has failed.
class ShownReward {
 public:
  // The player's balances become those before the reward.
  explicit ShownReward(const zolvek::ui::controller::PopupCardKeepServerSceneData& parameters);

  void Accept();    // keep, fuse, evolve, sell, claim
  void Continue();  // also after an error
  // Null when there is nothing to wait for.
  std::shared_ptr<operation::IOperation> ConvertToXp();
  std::shared_ptr<operation::IOperation> Reroll();

 private:
  bool TakeChoice();
  int32_t StillMissing(int32_t before, int32_t now) const;  // of its amount
  void Credit() const;
  void ReloadStock() const;

  Uses<Contents::IBoosterService> _boosters;
  Uses<Player::LocalPlayerAccountService> _account;
  zolvek::ui::popupCardKeep::InfosPopupCardKeep _infos;  // a copy: the next reward may come during a choice
  int32_t _softBefore = 0, _hardBefore = 0;
  bool _isChosen = false;
  std::shared_ptr<operation::IOperation> _attempt;
};

}  // namespace AshvarKradel::Shop
