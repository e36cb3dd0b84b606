#include "networking/gateway/gateway_request.hpp"

#include "engine/format/json.hpp"
#include "networking/http/cookie_manager.hpp"

namespace AshvarKradel::Networking::gateway {

GatewayRequestBase::GatewayRequestBase(CallKind kind, std::string handler, std::string command,
                                       engine::ValueList parameters)
    : ServerCall(kind, std::move(handler), std::move(command)), _parameters(std::move(parameters)) {}

GatewayRequestBase::~GatewayRequestBase() = default;

void GatewayRequestBase::Process(const std::string& url, const std::string& version,
                                 const std::string& device, Http::CookieManager* cookieManager) {
  if (IsSending()) return;
  _cookieManager = cookieManager;
  engine::HttpRequest post;
  post.url = url;
  post.multipart = true;
  post.mayArriveTwice = Kind() == Question;
  post.fields = {{"action", Action()}, {"version", version}, {"device", device}};
  bool writable = engine::Guard(Action(), [&] {
    if (!_parameters.empty()) post.fields.emplace_back("params", engine::WriteJson(_parameters));
  });
  if (writable) return Post(std::move(post));
  _response = std::static_pointer_cast<GatewayResponseBase>(NewReply());
  EndUnsent();
}

void GatewayRequestBase::OnCompleted(const engine::HttpTransfer& transfer,
                                     std::shared_ptr<Http::Reply> reply) {
  if (_cookieManager) _cookieManager->SaveNewCookies(transfer);
  // An error page may hold a reply all the same.
  if (reply && !transfer.Succeeded() && !TryRead(*reply, transfer.Body())) reply = NewReply();
  if (reply) _response = std::static_pointer_cast<GatewayResponseBase>(reply);
}

}  // namespace AshvarKradel::Networking::gateway
