#pragma once
#include <optional>

#include "contracts/shop/services/i_chest_service.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Contents {

class ChestService : public Service<ChestService, IChestService> {
 public:
  std::shared_ptr<PlayerChest> CurrentLocalPlayerChest;
  // There until the free opening is made, also when what it gives is of an unknown kind.
  std::optional<std::shared_ptr<ChestReward>> PendingFirstRewardChest;
  bool HasChestSinceLastMatch = false;

  std::shared_ptr<IObtainRewardChestOperation> ObtainRewardChest() override;
  std::shared_ptr<IOpenRewardChestOperation> OpenRewardChest(int32_t slot) override;
  engine::Event<const IObtainRewardChestOperation&>& OnObtainRewardChestOperationCompleted() override {
    return _onObtained;
  }
  engine::Event<const IOpenRewardChestOperation&>& OnOpenRewardChestOperationCompleted() override {
    return _onOpened;
  }

 private:
  void Start() override;
  void ForgetPlayer() override;
  void CatchUpOnChest();

  engine::Event<const IObtainRewardChestOperation&> _onObtained;
  engine::Event<const IOpenRewardChestOperation&> _onOpened;
};

}  // namespace AshvarKradel::Contents
