#include "networking/gateway/gateway_request_manager.hpp"

#include "networking/auth/login_requests.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "networking/gateway/ledger.hpp"
#include "networking/http/cookie_manager.hpp"
#include "system/config/config_site.hpp"
#include "system/config/device_utils.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

namespace AshvarKradel::Networking::gateway {

using engine::Routine;

void GatewayRequestManager::OnInitialize() {
  zolvek::system::Register<GatewayRequestManager>(this);
}

void GatewayRequestManager::OnStart() {
  using zolvek::system::Get;
  if (!_cookieManager) _cookieManager = Get<Http::CookieManager>();
  if (_gameProfile) {
    _url = _gameProfile->Profile().GatewayUrl();
    _version = _gameProfile->Profile().devVersionID;
  }
  if (_device.empty()) _device = DeviceUtils::ComputeDeviceType();
  _clientText->OnLanguageCodeChange().Add(this, &GatewayRequestManager::ChangeLanguageCode);
  _codeLanguage = _clientText->GetClientLanguage();
}

engine::RoutineHandle GatewayRequestManager::Process(std::shared_ptr<GatewayRequestBase> request) {
  return StartRoutine(ProcessRepeatedly(std::move(request), {}));
}

Routine GatewayRequestManager::ProcessRepeatedly(std::shared_ptr<GatewayRequestBase> request, Again again) {
  return _ledger->CarryOut(
      request, [this, request] { return Send(request); }, std::move(again));
}

Routine GatewayRequestManager::Send(std::shared_ptr<GatewayRequestBase> request) {
  Post(*request);
  co_await request;
  if (!request->LastResponse()) {
    EndWithoutReply("Error with request : ", *request);
    co_return;
  }
  // A log-in that loses its session has failed; logging in again from inside it would never end.
  bool isLogin = dynamic_cast<Authentication::AuthenticationRequest*>(request.get());
  if (request->LastResponse()->IsSessionLost && !isLogin) {
    OnConnectionLost();
    auto login = _reconnectService->SilentReconnect();
    co_await login;
    if (login && login->Success()) {
      request->ForgetResponse();
      Post(*request);
      co_await request;
      if (!request->LastResponse()) {
        EndWithoutReply("Session lost and no reconnect with request : ", *request);
        co_return;
      }
    }
  }
  Judge(*request);
}

void GatewayRequestManager::Post(GatewayRequestBase& request) {
  OnSendingRequest(request);
  request.Process(_url + "?lang=" + _codeLanguage, _version, _device, _cookieManager.get());
  OnRequestSent(request);
}

void GatewayRequestManager::EndWithoutReply(const char* how, GatewayRequestBase& request) {
  OnRequestError(request);
  engine::LogWarning(how + request.Action());
  _reconnectService->AddFailRequest();
}

void GatewayRequestManager::Judge(GatewayRequestBase& request) {
  if (request.LastResponse()->Success) {
    _reconnectService->AddSuccessRequest();
  } else {
    engine::LogWarning("no success with request : " + request.Action());
    _reconnectService->AddFailRequest();
  }
  OnResponseReceived(request, *request.LastResponse());
}

}  // namespace AshvarKradel::Networking::gateway
