#pragma once
#include <optional>

#include "data/player/account/account_operation.hpp"
#include "engine/names.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

struct ChangeAvatarResponseData {
  std::string AvatarUrl;  // a reference, not yet an address
  explicit ChangeAvatarResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"avatar", AvatarUrl}});
  }
};

struct ChangeAvatarRequest : Networking::gateway::GatewayRequest<ChangeAvatarResponseData> {
  ChangeAvatarRequest(const std::string& imageData, bool isJPEG);
};

struct IChangeAvatarOperation : operation::IOperation {
  std::optional<std::string> ErrorMessage;  // a text key
  std::string HostedAvatarUrl;
};

// Sends a picture of the player's own. One that is too large is not sent at all.
class ChangeAvatarOperation : public operation::Operation<IChangeAvatarOperation> {
 public:
  static constexpr int kLongestSide = 256;       // pixels
  static constexpr size_t kMostBytes = 1 << 20;  // of the encoded picture
  ChangeAvatarOperation(LocalPlayerAccountService* account, operation::GatewayManager manager,
                        std::shared_ptr<const engine::Texture> texture);
  bool Success() const override { return _request && _request->Response().Success; }

 private:
  engine::Routine Run() override;
  void Apply();
  engine::Ref<LocalPlayerAccountService> _account;
  operation::GatewayManager _gatewayRequestManager;
  std::shared_ptr<const engine::Texture> _texture;
  std::shared_ptr<ChangeAvatarRequest> _request;
};

struct RemoveAvatarRequest : Networking::gateway::GatewayRequest<> {
  RemoveAvatarRequest() : GatewayRequest("Player", "removeAvatar") {}
};

using IRemoveAvatarOperation = operation::IOperation;

class RemoveAvatarOperation : public AccountOperation<Networking::gateway::NoResponseData> {
 public:
  using AccountOperation::AccountOperation;

 private:
  void Apply(Networking::gateway::NoResponseData& data) override;
};

}  // namespace AshvarKradel::Player
