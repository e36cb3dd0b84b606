#include "data/player/account/change_nickname_operation.hpp"

#include "data/player/local_player_account_service.hpp"

namespace AshvarKradel::Player {

static engine::ValueList Parameters(const std::string& nickname, const std::string& parrain) {
  if (parrain.empty()) return {nickname};
  return {nickname, parrain};
}

ChangeNicknameRequest::ChangeNicknameRequest(const std::string& nickname, const std::string& parrain)
    : GatewayRequest("Player", "changePseudo", Parameters(nickname, parrain)),
      Nickname(nickname),
      Parrain(parrain) {}

ChangeNicknameOperation::ChangeNicknameOperation(LocalPlayerAccountService* account,
                                                 operation::GatewayManager manager,
                                                 const std::string& newNickname, const std::string& godfather)
    : AccountOperation(account, std::move(manager),
                       std::make_shared<ChangeNicknameRequest>(newNickname, godfather)),
      _newNickname(newNickname) {}

std::string ChangeNicknameOperation::MessageKeyText() const {
  auto& data = Request().Response().Data;
  return data ? data->MessageKeyText : "";
}

void ChangeNicknameOperation::Apply(ChangeNicknameResponseData&) {
  _account->Player.Nickname = _newNickname;
  _account->OnNicknameChanged(_newNickname);
}

}  // namespace AshvarKradel::Player
