#include "social/clans/service/clan_operation.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::clan {

static constexpr int kMostSends = 6;

ClanOperation::ClanOperation(const ClanCommand& command, Request request, Step apply, Step onFailure)
    : _command(command),
      _request(std::move(request)),
      _apply(std::move(apply)),
      _onFailure(std::move(onFailure)) {}

bool ClanOperation::Success() const {
  return _request->HasSucceeded();
}

bool ClanOperation::HasReply() const {
  return _request->HasAnswer();
}

const std::vector<std::string>& ClanOperation::Errors() const {
  static const std::vector<std::string> none;
  return _request->LastResponse() ? _request->LastResponse()->Errors : none;
}

bool ClanOperation::MayResend() const {
  using enum ClanCommand::Resend;
  return _command.resend == Always || (_command.resend == WhenRefused && HasReply());
}

engine::Routine ClanOperation::Run() {
  auto gateway = zolvek::system::Get<Networking::gateway::IVEXLGatewayRequestManager>();
  auto again = [this](int sends) -> std::optional<double> {
    if (Success()) return {};
    if (_command.afterEachFailure) engine::LogWarning(_command.afterEachFailure);
    if (sends == kMostSends || !MayResend()) return {};
    return 0;
  };
  engine::Routine call = gateway->ProcessRepeatedly(_request, again);
  co_await call;
  if (Success()) co_return _apply();
  if (_command.afterTheLast) engine::LogError(_command.afterTheLast);
  if (_onFailure) _onFailure();
}

void ClanOperation::OnDone() {
  if (Success())
    OnSuccess();
  else
    OnFail(Errors());
}

}  // namespace AshvarKradel::clan
