#include "menu/startup/level_up_service.hpp"

#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "data/player/local_player_account_service.hpp"

namespace AshvarKradel::Player {

static void SetLevelUpValuesToPlayer(const Data::RetrieveMainMenuPlayerDataResponseData::LevelUpData& values,
                                     LocalPlayerAccountService& account) {
  LocalPlayer& player = account.Player;
  player.Level = values.Level;
  player.Experience = values.Experience;
  player.LevelExperienceStart = values.LevelExperienceStart;
  player.LevelExperienceEnd = values.LevelExperienceEnd;
  player.Energy = values.Energy;
  player.EnergyBeginRegenerationTime = values.EnergyRegeneration;
  player.EnergyMax = values.EnergyMax;
  player.SetSoftCurrency(values.SoftCurrency);
  player.SetHardCurrency(values.HardCurrency);
  account.InvokeOnEnergyRefreshed();
  account.InvokeOnXpChanged();
}

void LevelUpService::OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData& reply) {
  auto levelUp = std::exchange(reply.LevelUp, std::nullopt);
  if (!levelUp) return;
  SetLevelUpValuesToPlayer(*levelUp, *_account);
  _account->RefreshCurrencyBalances();  // its own may be from before a purchase
  if (_waiting.empty() || _waiting.back().Level != levelUp->Level)
    _waiting.push_back({levelUp->Level, levelUp->Rewards});
}

void LevelUpService::MarkAsCelebrated() {
  if (!_waiting.empty()) _waiting.pop_front();
}

}  // namespace AshvarKradel::Player
