#pragma once
#include "contracts/shop/services/i_booster_service.hpp"
#include "networking/operation/waitable_operation.hpp"
#include "shop/boosters/booster_requests.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Contents {

class BoosterService;

class RefreshBoostersOperation
    : public operation::WaitableOperation<Shop::RetrieveBoostersResponseData, IRefreshBoostersOperation> {
 public:
  explicit RefreshBoostersOperation(operation::GatewayManager manager);

 private:
  void Apply(Shop::RetrieveBoostersResponseData& data) override;
  Uses<BoosterService> _service;
};

// Asks for the next booster that waits on the server.
class CurrentBoosterInProgressRetrievalOperation
    : public operation::WaitableOperation<Shop::ObtainBoosterResponseData> {
 public:
  explicit CurrentBoosterInProgressRetrievalOperation(operation::GatewayManager manager);

 private:
  bool IsGood(const Response& response) const override;
  void OnRetry() override;
  void OnResponse(const Response&) override {}
  void OnDone() override;
  Uses<BoosterService> _service;
};

}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Shop {

// Tells the server what the player has chosen for the reward that is shown. The opening goes on from that
// reward, unless another one has taken its place meanwhile.
template <class Reply, class Result = operation::IOperation>
class ChoiceOperation : public operation::WaitableOperation<Reply, Result> {
 protected:
  ChoiceOperation(operation::GatewayManager manager, std::shared_ptr<BoosterRequest<Reply>> request)
      : operation::WaitableOperation<Reply, Result>(std::move(manager), std::move(request),
                                                    {.tries = 5, .pause = 1.3}) {}
  bool IsStillShown() const { return _service->CurrentPlayerBoosterReward() == _reward; }
  void OnDone() override {
    if (this->Success() && IsStillShown()) _service->ProcessNextCurrentBoosterReward();
  }

  Uses<Contents::IBoosterService> _service;
  std::shared_ptr<Contents::PlayerBoosterReward> _reward = _service->CurrentPlayerBoosterReward();
};

class RetrieveCardFromCurrentBoosterOperation : public ChoiceOperation<Holdings> {
 public:
  explicit RetrieveCardFromCurrentBoosterOperation(operation::GatewayManager manager);

 private:
  void Apply(Holdings& data) override;
  void OnFailure() override;
};

class ConvertCardToXpFromCurrentBoosterOperation
    : public ChoiceOperation<ConvertCardToXpFromCurrentBoosterResponseData> {
 public:
  explicit ConvertCardToXpFromCurrentBoosterOperation(operation::GatewayManager manager);

 private:
  void Apply(ConvertCardToXpFromCurrentBoosterResponseData& data) override;
};

class RetryOpenCurrentBoosterOperation
    : public ChoiceOperation<RetryOpenCurrentBoosterResponseData, IRetryOpenCurrentBoosterOperation> {
 public:
  explicit RetryOpenCurrentBoosterOperation(operation::GatewayManager manager);

 private:
  void Apply(RetryOpenCurrentBoosterResponseData& data) override;
};

}  // namespace AshvarKradel::Shop
