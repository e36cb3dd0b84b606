#pragma once
#include "data/player/seal_stock.hpp"
#include "networking/operation/waitable_operation.hpp"

// What is asked of the server about one card.
namespace AshvarKradel::Contents {

class PlayerCardCollectionService;

// ---- a new card has been seen

struct CardNewRemovalResponse {
  bool IsSuccess = false;
  int32_t PlayerCardIdentifier = 0;
  explicit CardNewRemovalResponse(const engine::ValueTable& reply);
};

struct CardNewRemovalRequest : Networking::gateway::GatewayRequest<CardNewRemovalResponse> {
  explicit CardNewRemovalRequest(int32_t playerCardId)
      : GatewayRequest(Unrelated, "Collection", "seeNewCard", {playerCardId}) {}
};

using CardNewRemovalOperation = operation::WaitableOperation<CardNewRemovalResponse>;

// ---- statistics

struct CardStatisticResponse {
  bool IsSuccess = false;
  int32_t IdPlayerCard = 0;
  std::vector<int32_t> IdsCardMaxLoose, IdCardsMaxWin;  // the cards that it lost against, and beat, most
  bool HasNumberKillTrophy = false, HasTotalDamageTrophy = false, HasMaximumDamageAtOneTimeTrophy = false;
  bool HasUnlockedMythic = false;
  int32_t NumberOfKills = 0, MaximumDamageAtOneTime = 0, TotalDamage = 0;
  explicit CardStatisticResponse(const engine::ValueTable& reply);
};

struct CardStatisticRequest : Networking::gateway::GatewayRequest<CardStatisticResponse> {
  explicit CardStatisticRequest(int32_t id)
      : GatewayRequest(Unrelated, "Collection", "getStatistique", {id}) {}
};

class CardStatisticRetrievalOperation : public operation::AOperation<CardStatisticResponse> {
 public:
  using AOperation::AOperation;
};

// ---- seals. When one of these succeeds, the card's record has its new seal already.

struct ISealOperation : operation::IOperation {
  engine::Event<SealState> OnSuccess;
  engine::Event<const std::string& /*errorMessage*/> OnFail;
};

struct SealChangeResponse {
  bool IsSuccess = false;
  std::string Error;
  int32_t SealId = 0;
  explicit SealChangeResponse(const engine::ValueTable& reply);
};

struct SealChangeRequest : Networking::gateway::GatewayRequest<SealChangeResponse> {
  SealChangeRequest(int32_t playerCardId, SealState seal)
      : GatewayRequest("Collection", "changeCadre", {playerCardId, int32_t(seal)}) {}
};

class SealChangeOperation : public operation::WaitableOperation<SealChangeResponse, ISealOperation> {
 public:
  SealChangeOperation(PlayerCardCollectionService* cards, operation::GatewayManager manager,
                      int32_t playerCardId, SealState seal);

 private:
  void Apply(SealChangeResponse& data) override;
  void OnDone() override;

  engine::Ref<PlayerCardCollectionService> _cards;
  int32_t _playerCardId;
  SealState _seal;
};

using MythicalSealPurchaseResponse = Networking::gateway::NoResponseData;

struct MythicalSealPurchaseRequest : Networking::gateway::GatewayRequest<MythicalSealPurchaseResponse> {
  explicit MythicalSealPurchaseRequest(int32_t playerCardId)
      : GatewayRequest("Collection", "unlockMythique", {playerCardId}) {}
};

// Also succeeds, for nothing, when the card has had it before.
class MythicalSealPurchaseOperation
    : public operation::WaitableOperation<MythicalSealPurchaseResponse, ISealOperation> {
 public:
  MythicalSealPurchaseOperation(PlayerCardCollectionService* cards, operation::GatewayManager manager,
                                int32_t playerCardId);
  bool Success() const override;

 private:
  void OnResponse(const Response& response) override;
  void OnDone() override;

  engine::Ref<PlayerCardCollectionService> _cards;
  int32_t _playerCardId;
};

}  // namespace AshvarKradel::Contents
