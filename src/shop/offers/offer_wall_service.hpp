#pragma once
#include <string>

#include "contracts/shop/services/i_offer_wall_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Shop {

// Connects to the advertiser once the player is known, and keeps one wall loaded.
class OfferWallService : public Service<OfferWallService, IOfferWallService> {
 public:
  // ---- set where the service is registered: the advertiser's keys for this application
  std::string _androidKey, _iosKey;

  void ShowWallPlacement() override;

 private:
  void Start() override;
  void OnDisconnection() override {}  // it may still wait for its first player
  void OnDataReceived(const Contents::GetDataResponseData&) override;
  engine::Routine Connect();
  void NamePlayer();
  void OnConnectFailure();
  void SetUpPlacement();
  void ShowIfWanted(const std::string& placement);
  void RequestContent(const std::string& placement);
  void OnEarnedCurrency(const std::string& currency, int amount);

  Uses<Player::LocalPlayerAccountService> _account;
  bool _hasPlacement = false, _wallPlacementMustBeOpen = false;
};

}  // namespace AshvarKradel::Shop
