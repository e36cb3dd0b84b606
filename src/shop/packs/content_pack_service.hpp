#pragma once
#include <set>

#include "contracts/shop/services/i_content_pack_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Contents {

class BoosterService;
struct ContentPack;
struct PackEntry;
struct PlayerBoosterReward;

// Reveals one pack, claiming each entry as the player goes past it. When the booster service has nothing
// left, the list is fetched again, which brings the next pack.
class ContentPackService : public Service<ContentPackService, IContentPackService> {
 public:
  const std::vector<std::shared_ptr<PlayerBooster>>& PacksAsBoosters() const override { return _boosters; }
  void RefreshContentPacks() override;
  void SetContentPacksTo(const std::vector<ContentPack>& packs);

 private:
  void Start() override;
  void OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData&) override;
  void ForgetPlayer() override;
  engine::Routine Refresh();
  void AcceptReward();
  engine::Routine Claim(std::shared_ptr<PackEntry> entry, std::shared_ptr<PlayerBoosterReward> reward);
  void GiveUpPack(const PlayerBoosterReward& refused);

  Uses<BoosterService> _boosterService;
  Uses<Player::LocalPlayerAccountService> _account;
  engine::RoutineHandle _refreshing;
  std::vector<std::shared_ptr<PlayerBooster>> _boosters;
  int32_t _openPackId = 0;
  std::vector<std::shared_ptr<PackEntry>> _openEntries;  // one for each reward of that pack
  // Since the menu's start. A pack that can't be claimed must not hold the player in the reveal.
  std::set<int32_t> _entriesAskedFor, _packsSetAside;
};

}  // namespace AshvarKradel::Contents
