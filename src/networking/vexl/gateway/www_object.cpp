#include "networking/vexl/gateway/www_object.hpp"

#include "engine/base/number_text.hpp"
#include "engine/net/http.hpp"
#include "engine/platform/platform.hpp"
#include "extension/runtime/ext_string.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/gateway/gateway.hpp"
#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/uerror.hpp"

namespace VEXL {

using engine::Value;

static constexpr double kResendAfter = 5;  // seconds of game time
static constexpr size_t kMostErrors = 20;  // the oldest are forgotten

void WwwObject::Call(RemoteTarget target, const std::string& method, const Value& parameter,
                     RemoteCallback callBack) {
  Call(std::move(target), method, parameter, std::move(callBack), "");
}

void WwwObject::CallOnce(RemoteTarget target, const std::string& method, const Value& parameter,
                         RemoteCallback callBack) {
  Call(std::move(target), method, parameter, std::move(callBack), "", true);
}

void WwwObject::Call(RemoteTarget target, const std::string& method, const Value& parameter) {
  Call(std::move(target), method, parameter, RemoteCallback(), "");
}

void WwwObject::Call(RemoteTarget target, const std::string& method, const Value& parameter,
                     const std::string& backTarget) {
  Call(std::move(target), method, parameter, RemoteCallback(), backTarget);
}

void WwwObject::Call(RemoteTarget, const std::string&, RemoteCallback, const engine::ValueList&) {
  throw std::logic_error("calls with a list of parameters are not implemented");
}

std::shared_ptr<UWebRequest> WwwObject::Call(RemoteTarget target, const std::string& method,
                                             const Value& parameter, RemoteCallback callBack,
                                             const std::string& backTarget, bool once) {
  std::string data;
  try {
    if (!parameter.IsNone()) data = Serializer().Encode(parameter);
  } catch (const std::exception& error) {
    engine::LogError("the parameter of " + target.name + ":" + method + " can't be sent: " + error.what());
    callBack(Value(error.what()));
    return nullptr;
  }
  auto call = std::make_shared<RemoteCall>(
      RemoteCall{std::move(target), method, std::move(data), std::move(callBack), backTarget});
  if (once) call->mostTransfers = 1;
  return Send(std::move(call));
}

WwwObject::Request WwwObject::Send(SharedCall call) {
  Request request;
  if (_requestPool.empty()) {
    request = std::make_shared<UWebRequest>(_host + Path + _file);
  } else {
    request = _requestPool.front();
    _requestPool.erase(_requestPool.begin());
    --RequestCointer;
  }
  _activedRequest.push_back(request);
  ++ActivedCointer;
  ++call->transfers;
  StartRoutine(WaitTime(request, call));
  StartRoutine(StartRequest(request, call));
  return request;
}

engine::Routine WwwObject::StartRequest(Request request, SharedCall call) {
  request->Start(*call);
  co_await request->Loader;
  Finish(request, *call);
}

engine::Routine WwwObject::WaitTime(Request request, SharedCall call) {
  co_await engine::Seconds(kResendAfter);
  if (!call->delivered && call->transfers < call->mostTransfers) ResendRequest(request, call);
}

// The slow transfer goes on beside the new one.
void WwwObject::ResendRequest(const Request& request, const SharedCall& call) {
  std::erase(_activedRequest, request);
  Send(call);
}

static void NoteSession(const engine::HttpTransfer& reply) {
  using namespace zolvek::extension::runtime::ExtString;
  const std::string* cookies = reply.Header("SET-COOKIE");
  if (!cookies || engine::Platform::Current().Running() == engine::RunningPlatform::WebGL) return;
  for (const std::string& piece : Split(*cookies, ";")) {
    std::vector<std::string> parts = Split(piece, "=");
    if (parts.size() > 1 && Trim(parts[0]) == Gateway::KeyName) Gateway::Key = Trim(parts[1]);
  }
  engine::HideInLog(Gateway::Key);
}

static Value ReadReply(const engine::HttpTransfer& reply) {
  if (reply.Header("NODECODE")) return reply.Body();
  Value value = reply.Read() ? *static_cast<Value*>(reply.Read().get()) : Serializer().Decode(reply.Body());
  return value.IsNone() ? reply.Body() : value;
}

void WwwObject::Finish(const Request& request, RemoteCall& call) {
  if (std::exchange(call.delivered, true)) return BackRequestToPool(request);
  auto reply = request->Loader;
  if (!reply->Succeeded()) {
    std::string error =
        reply->IsNetworkError() ? reply->Error() : "HTTP status " + std::to_string(reply->Status());
    engine::LogError("UWebRequest: loader ERROR " + error);
    return Fail(request, call, error);
  }
  NoteSession(*reply);
  Value value;
  try {
    value = ReadReply(*reply);
  } catch (const std::exception& error) {
    engine::LogError("FAILED TO SERIALIZE RESPONSE FROM : " + request->_url + " => " + call.target.name +
                     ":" + call.method);
    return Fail(request, call, error.what());
  }
  if (auto* error = value.Object<UError>()) return Fail(request, call, engine::TextForm(error->message));
  Deliver(request, call, value);
}

void WwwObject::Fail(const Request& request, RemoteCall& call, const std::string& error) {
  engine::Guard("remote callback", [&] { call.callback(Value(error)); });
  request->Status = WebReqestStat::Error;
  PutRequestToError(request);
  ++request->ErrorCount;
}

void WwwObject::Deliver(const Request& request, RemoteCall& call, const Value& value) {
  engine::Guard("remote callback", [&] {
    if (call.target.object && !call.backTarget.empty())
      SetMember(*call.target.object, call.backTarget, value);
  });
  engine::Guard("remote callback", [&] { call.callback(value); });
  BackRequestToPool(request);
}

void WwwObject::PutRequestToError(const Request& request) {
  _errorRequest.push_back(request);
  ++ErrorCounter;
  if (_errorRequest.size() > kMostErrors) RemoveRequest(*_errorRequest.front());
  std::erase(_activedRequest, request);
  --ActivedCointer;
  OnRequestError(*request);
}

void WwwObject::BackRequestToPool(const Request& request) {
  request->Clear();
  _requestPool.push_back(request);
  ++RequestCointer;
  std::erase(_activedRequest, request);
  --ActivedCointer;
}

void WwwObject::RemoveRequest(const UWebRequest& request) {
  ErrorCounter -=
      int(std::erase_if(_errorRequest, [&](const Request& failed) { return failed.get() == &request; }));
}

}  // namespace VEXL
