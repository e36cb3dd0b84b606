#include "shop/offers/offer_wall_service.hpp"

#include "data/player/local_player_account_service.hpp"
#include "engine/platform/offer_wall.hpp"
#include "engine/platform/platform.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/text/i_client_text_service.hpp"

namespace AshvarKradel::Shop {

static constexpr const char* kWall = "offerwall_placement";

static engine::OfferWall& Offers() {
  return engine::Platform::Current().Offers();
}

void OfferWallService::Start() {
  Offers()._requestSucceeded.Add(this, &OfferWallService::ShowIfWanted);
  Offers()._contentReady.Add(this, &OfferWallService::ShowIfWanted);
  Offers()._contentDismissed.Add(this, &OfferWallService::RequestContent);
  Offers()._currencyEarned.Add(this, &OfferWallService::OnEarnedCurrency);
  StartRoutine(Connect());
}

engine::Routine OfferWallService::Connect() {
  while (_account->Player.Id < 1) co_await engine::NextFrame();
  Offers()._connectSucceeded.Add(this, &OfferWallService::SetUpPlacement);
  Offers()._connectFailed.Add(this, &OfferWallService::OnConnectFailure);
  Offers().Connect(_androidKey);
  if (Offers().IsConnected()) SetUpPlacement();
}

void OfferWallService::OnConnectFailure() {
  Offers()._connectFailed.Remove(this, &OfferWallService::OnConnectFailure);
  engine::LogError("The connection to the offer wall has failed");
}

// Another player may have logged in, and what they earn is theirs.
void OfferWallService::OnDataReceived(const Contents::GetDataResponseData&) {
  if (_hasPlacement) NamePlayer();
}

void OfferWallService::NamePlayer() {
  using zolvek::system::Get;
  std::string player = std::to_string(_account->Player.Id) + "_" +
                       std::to_string(Get<GameProfileSetup>()->Profile().banque_site_id) + "_" +
                       Get<Texts::IClientTextService>()->GetClientLanguage();
  Offers().SetUserId(player);
  Offers().SetPushSenderId(player);
}

void OfferWallService::SetUpPlacement() {
  if (std::exchange(_hasPlacement, true)) return;
  NamePlayer();
  engine::LogInfo("Creating the offer wall");
  Offers().CreatePlacement(kWall);
  Offers().RequestContent(kWall);
  engine::LogInfo("The offer wall's content is requested");
}

void OfferWallService::ShowWallPlacement() {
  if (!_hasPlacement) return;
  _wallPlacementMustBeOpen = true;
  ShowIfWanted(kWall);
  if (_wallPlacementMustBeOpen) RequestContent(kWall);
}

void OfferWallService::ShowIfWanted(const std::string&) {
  if (!_wallPlacementMustBeOpen || !Offers().IsContentAvailable(kWall) || !Offers().IsContentReady(kWall))
    return;
  _wallPlacementMustBeOpen = false;
  Offers().ShowContent(kWall);
}

void OfferWallService::RequestContent(const std::string&) {
  Offers().RequestContent(kWall);
}

void OfferWallService::OnEarnedCurrency(const std::string&, int amount) {
  _account->EarnCurrencies({{currency::Currencies::HARD, amount}});
}

}  // namespace AshvarKradel::Shop
