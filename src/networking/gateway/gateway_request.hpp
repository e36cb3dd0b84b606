#pragma once
#include <memory>
#include <string>

#include "networking/gateway/gateway_response.hpp"
#include "networking/gateway/server_call.hpp"

namespace AshvarKradel::Networking::Http {
class CookieManager;
}

namespace AshvarKradel::Networking::gateway {

// What all calls to the gateway share.
class GatewayRequestBase : public Http::PostedRequest, public ServerCall {
 public:
  ~GatewayRequestBase() override;
  const engine::ValueList& OnParameters() const { return _parameters; }

  // For the request manager. Does nothing while an earlier post is under way.
  void Process(const std::string& url, const std::string& version, const std::string& device,
               Http::CookieManager* cookieManager);
  // Null until it has ended, and after a reply that couldn't be read.
  const GatewayResponseBase* LastResponse() const { return _response.get(); }
  void ForgetResponse() override { _response = nullptr; }
  bool HasAnswer() const override { return _response && _response->RawData.IsTable(); }
  bool IsLost() const override { return WasCutOff(); }
  bool HasSucceeded() const override { return _response && _response->Success; }

 protected:
  GatewayRequestBase(CallKind kind, std::string handler, std::string command, engine::ValueList parameters);
  std::shared_ptr<GatewayResponseBase> _response;

 private:
  void OnCompleted(const engine::HttpTransfer& transfer, std::shared_ptr<Http::Reply> reply) override;

  engine::ValueList _parameters;
  engine::Ref<Http::CookieManager> _cookieManager;
};

// For calls whose reply says nothing but whether they succeeded.
struct NoResponseData {
  explicit NoResponseData(const engine::ValueTable&) {}
};

// One call: a handler of the server, its command, and positional parameters. T is built from the reply's
// table, on a worker thread, and also when the call was refused.
//
//   struct BuyCashRequest : GatewayRequest<BuyCashResponseData> {
//     explicit BuyCashRequest(int tier) : GatewayRequest("Shop", "buyCash", {tier}) {}
//   };
//   struct CashRequest : GatewayRequest<CashResponseData> {
//     CashRequest() : GatewayRequest(Question, "Player", "cashCheck") {}
//   };
template <class T = NoResponseData>
class GatewayRequest : public GatewayRequestBase {
 public:
  GatewayRequest(std::string handler, std::string command, engine::ValueList parameters = {})
      : GatewayRequest(Deed, std::move(handler), std::move(command), std::move(parameters)) {}
  GatewayRequest(CallKind kind, std::string handler, std::string command, engine::ValueList parameters = {})
      : GatewayRequestBase(kind, std::move(handler), std::move(command), std::move(parameters)) {}

  const GatewayResponse<T>& Response() const {  // a failure as long as there is none
    static const GatewayResponse<T> none;
    return _response ? static_cast<const GatewayResponse<T>&>(*_response) : none;
  }

 private:
  std::shared_ptr<Http::Reply> NewReply() const override { return std::make_shared<GatewayResponse<T>>(); }
};

}  // namespace AshvarKradel::Networking::gateway
