#pragma once
#include "contracts/friends/i_mailbox_service.hpp"
#include "networking/gateway/gateway_request.hpp"

namespace AshvarKradel::mailbox {

struct MailboxRefreshResponse {
  std::vector<std::shared_ptr<Mail>> Mails;  // those that can be read

  explicit MailboxRefreshResponse(const engine::ValueTable& table);
};

struct MailboxRefreshRequest : Networking::gateway::GatewayRequest<MailboxRefreshResponse> {
  MailboxRefreshRequest() : GatewayRequest(Question, "PlayerMessages", "getMessages") {}
};

using MailOpeningResponse = Networking::gateway::NoResponseData;

struct MailOpeningRequest : Networking::gateway::GatewayRequest<MailOpeningResponse> {
  explicit MailOpeningRequest(int32_t mailId) : GatewayRequest("PlayerMessages", "openMessage", {mailId}) {}
};

}  // namespace AshvarKradel::mailbox
