#pragma once
#include "data/player/account/account_operation.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Player {

struct ChangeNicknameResponseData {
  std::string MessageKeyText;  // why the server refuses the nickname, as a text key
  explicit ChangeNicknameResponseData(const engine::ValueTable& reply) {
    ReadFields(reply, {{"message", MessageKeyText}});
  }
};

struct ChangeNicknameRequest : Networking::gateway::GatewayRequest<ChangeNicknameResponseData> {
  std::string Nickname,
      Parrain;  // the second is the referral code of whoever brought the player; may be empty
  ChangeNicknameRequest(const std::string& nickname, const std::string& parrain);
};

class ChangeNicknameOperation : public AccountOperation<ChangeNicknameResponseData> {
 public:
  ChangeNicknameOperation(LocalPlayerAccountService* account, operation::GatewayManager manager,
                          const std::string& newNickname, const std::string& godfather);
  std::string MessageKeyText() const;  // empty when there is none

 private:
  void Apply(ChangeNicknameResponseData& data) override;
  std::string _newNickname;
};

}  // namespace AshvarKradel::Player
