#pragma once
#include "data/player/account/account_operation.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

class LocalPlayer;

// The player's keys, as servers send them.
struct EnergyInfos {
  int32_t Energy = 0, EnergyMax = 0;
  int32_t EnergyRegneration = 0;  // when the current refill began, in Unix seconds

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"pe", Energy}, {"pe_max", EnergyMax}, {"pe_regen", EnergyRegneration}});
  }
  void CopyTo(LocalPlayer& player) const;
};

// ---- how many there are; they refill with time

struct RetrievePlayerEnergyResponseData : EnergyInfos {
  explicit RetrievePlayerEnergyResponseData(const engine::ValueTable& reply) { Read(reply); }
};

struct RetrievePlayerEnergyRequest : Networking::gateway::GatewayRequest<RetrievePlayerEnergyResponseData> {
  RetrievePlayerEnergyRequest() : GatewayRequest(Question, "Player", "energyCheck") {}
};

struct IRefreshEnergyOperation : operation::IOperation {
  int32_t Energy = 0, EnergyMax = 0, EnergyRegeneration = 0;
};

class RefreshEnergyOperation
    : public AccountOperation<RetrievePlayerEnergyResponseData, IRefreshEnergyOperation> {
 public:
  using AccountOperation::AccountOperation;

 private:
  void Apply(RetrievePlayerEnergyResponseData& data) override;
};

// ---- a refill at once, for hard currency

struct BuyEnergyResponseData {
  int32_t HardCurrencyBalance = 0;
  std::optional<EnergyInfos> Energy;  // none: it is as before
  explicit BuyEnergyResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"coins", HardCurrencyBalance}, {"energyInfos", Energy}});
  }
};

struct BuyEnergyRequest : Networking::gateway::GatewayRequest<BuyEnergyResponseData> {
  BuyEnergyRequest() : GatewayRequest("Player", "energyAchat") {}
};

using IBuyEnergyOperation = operation::IOperation;

class BuyEnergyOperation : public AccountOperation<BuyEnergyResponseData> {
 public:
  using AccountOperation::AccountOperation;

 private:
  void Apply(BuyEnergyResponseData& data) override;
};

}  // namespace AshvarKradel::Player
