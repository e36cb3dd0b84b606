#pragma once
#include "contracts/clans/i_clan_service.hpp"

namespace AshvarKradel::clan {

// One command of the clans' gateway, and what is logged when it fails.
struct ClanCommand {
  enum class Resend {
    Always,
    WhenSlow,     // only by the gateway, which does so unasked
    WhenRefused,  // without a reply it may have been done, and twice is not the same as once
    Never,        // likewise, and a refusal holds
  };
  Networking::gateway::ServerCall::CallKind kind;
  const char* name;
  Resend resend;
  const char* afterEachFailure = nullptr;
  const char* afterTheLast = nullptr;
};

// Sends a command, at once again when that fails, six times at most.
class ClanOperation : public operation::Operation<IClanOperation> {
 public:
  using Request = std::shared_ptr<Networking::gateway::VEXLGatewayRequestBase>;
  using Step = std::function<void()>;
  ClanOperation(const ClanCommand& command, Request request, Step apply, Step onFailure);

  bool Success() const override;
  bool HasReply() const override;
  const std::vector<std::string>& Errors() const override;

 private:
  engine::Routine Run() override;
  void OnDone() override;
  bool MayResend() const;

  ClanCommand _command;
  Request _request;
  Step _apply, _onFailure;
};

}  // namespace AshvarKradel::clan
