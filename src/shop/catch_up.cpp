#include "shop/catch_up.hpp"

#include "contracts/shop/services/i_emote_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_request.hpp"
#include "data/player/local_player_account_service.hpp"
#include "shop/holdings.hpp"
#include "shop/items/item_service.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"

namespace AshvarKradel::Shop {

using zolvek::system::Get;

static void TakeOver(const Contents::GetDataResponseData& data) {
  Player::LocalPlayer& player = Get<Player::LocalPlayerAccountService>()->Player;
  if (data.CurrentPlayerData.Id != player.Id) return;  // he has logged out meanwhile
  for (auto& purse : data.PlayerCurrencies)
    if (auto* balance = player.GetAccountForCurrencyId(purse.CurrencyId))
      balance->UpdateBalanceTo(purse.Amount);
  Get<item::ItemService>()->UpdatePlayerItemsFrom(data.PlayerItems);

  auto& emotes = Get<Emotes::IEmoteService>()->EmotesFromId();
  for (const Emotes::Emote& emote : data.Emotes)
    if (auto known = emotes.find(emote.Id); known != emotes.end()) *known->second = emote;

  Holdings holdings;
  holdings.Balances = {data.CurrentPlayerData.SoftCurrency, data.CurrentPlayerData.HardCurrency};
  holdings.LocalPlayerCards = data.LocalPlayerCards;
  holdings.Apply();
}

bool MayHaveBeenDone(const Networking::gateway::GatewayRequestBase& failedCall) {
  return !failedCall.LastResponse() || !failedCall.LastResponse()->RawData.IsTable();
}

engine::Routine CatchUp(operation::GatewayManager gateway) {
  auto request = std::make_shared<Contents::GetDataRequest>(Get<GameProfileSetup>()->Profile().canal,
                                                            Data::DataService::GetClientType());
  return operation::SendThen(std::move(gateway), request, [request] {
    if (request->Response().Success) TakeOver(*request->Response().Data);
  });
}

}  // namespace AshvarKradel::Shop
