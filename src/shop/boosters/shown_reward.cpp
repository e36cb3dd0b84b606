#include "shop/boosters/shown_reward.hpp"

#include <algorithm>

#include "contracts/shop/services/i_booster_service.hpp"
#include "contracts/shop/services/i_item_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/number_text.hpp"
#include "shop/holdings.hpp"

namespace AshvarKradel::Shop {

using Situations = zolvek::ui::popupCardKeep::InfosPopupCardKeep::Situations;

ShownReward::ShownReward(const zolvek::ui::controller::PopupCardKeepServerSceneData& parameters)
    : _infos(parameters.Infos.value_or(decltype(_infos){.Situation = Situations::ERROR})) {
  if (_infos.Situation != Situations::ERROR)
    Balances{parameters.SoftAfterPurchase, parameters.HardAfterPurchase}.Apply();
  _softBefore = _account->Player.SoftCurrency();
  _hardBefore = _account->Player.HardCurrency();
}

bool ShownReward::TakeChoice() {
  bool hasFailed = _attempt && !_attempt->KeepWaiting() && !_attempt->Success();
  if (_isChosen && !hasFailed) return false;
  _attempt = nullptr;
  return _isChosen = true;
}

void ShownReward::Accept() {
  if (TakeChoice()) _boosters->AcceptCurrentReward();
}

std::shared_ptr<operation::IOperation> ShownReward::ConvertToXp() {
  return TakeChoice() ? _attempt = _boosters->ConvertCardToXpFromCurrentBooster() : nullptr;
}

std::shared_ptr<operation::IOperation> ShownReward::Reroll() {
  return TakeChoice() ? _attempt = _boosters->RetryOpenBooster() : nullptr;
}

void ShownReward::Continue() {
  if (!TakeChoice()) return;
  Credit();
  auto booster = _boosters->CurrentPlayerBooster();
  if (!booster) return _boosters->ProcessNextCurrentBoosterReward();  // a purchase has failed
  // A pack's reward is the player's only once it is claimed; the packs' service reloads then.
  if (booster->Origin != Contents::OriginBooster::MAILBOX) ReloadStock();
  _boosters->ContinueCurrentOpening();
}

// Balances that the server has sent while it was shown hold it already.
int32_t ShownReward::StillMissing(int32_t before, int32_t now) const {
  auto reward = _boosters->CurrentPlayerBoosterReward();
  if (_infos.Amount <= 0 || (reward && reward->IsInBalances)) return 0;
  return int32_t(std::clamp<int64_t>(int64_t(before) + _infos.Amount - now, 0, _infos.Amount));
}

void ShownReward::Credit() const {
  using currency::Currencies;
  using enum Situations;
  const Player::LocalPlayer& player = _account->Player;
  switch (_infos.Situation) {
    case SOFT_CURRENCY:
      return _account->EarnCurrencies({{Currencies::SOFT, StillMissing(_softBefore, player.SoftCurrency())}});
    case HARD_CURRENCY:
      return _account->EarnCurrencies({{Currencies::HARD, StillMissing(_hardBefore, player.HardCurrency())}});
    case DICE_SAVER: {  // it has run since the server gave it
      if (_infos.DiceSaverEnd > 0) return _account->Player.SetDiceSaverModeFinishTime(_infos.DiceSaverEnd);
      int64_t now = zolvek::system::Get<Data::DataService>()->ServerTime().UnixSeconds();
      return _account->Player.SetDiceSaverModeFinishTime(
          engine::CutToInt(double(now + _infos.DiceSaverDuration)));
    }
    case SEAL:
    case ITEM:
      return;  // their stocks are reloaded
    case NEW_CARD:
    case LEVEL_MAX_CARD:
    case FUSION_LEVEL_UP:
    case FUSION_XP:
    case EVOLUTION:
    case DICE_GAIN:
    case BOOSTER:
    case CONTENT_PACK:
    case ERROR:
      return;  // the server's answer brings them
  }
}

void ShownReward::ReloadStock() const {
  if (_infos.Situation == Situations::SEAL) _account->UpdateAvailableSeals();
  if (_infos.Situation == Situations::ITEM) zolvek::system::Get<item::IItemService>()->ReloadItems();
}

}  // namespace AshvarKradel::Shop
