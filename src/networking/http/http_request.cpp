#include "networking/http/http_request.hpp"

#include "engine/base/json.hpp"

namespace AshvarKradel::Networking::Http {

std::shared_ptr<engine::ValueTable> HttpJsonResponseHandler::Handle(const std::string& body) {
  if (body.empty() || body[0] == '<') return nullptr;
  auto json = engine::ParseJson(body);
  return json && json->IsTable() ? std::make_shared<engine::ValueTable>(json->AsTable()) : nullptr;
}

std::shared_ptr<engine::XmlElement> HttpXmlResponseHandler::Handle(const std::string& body) {
  return body.starts_with('<') ? engine::ParseXml(body) : nullptr;
}

void HttpRequestBase::Process(const std::string& url, const std::string& /*version*/,
                              const std::string& /*device*/, CookieManager* cookieManager) {
  if (IsSending()) return;
  _cookieManager = cookieManager;
  engine::HttpRequest post;
  post.url = url;
  Post(std::move(post));
}

void HttpRequestBase::OnCompleted(const engine::HttpTransfer& transfer, std::shared_ptr<Reply> reply) {
  if (_cookieManager && !transfer.IsNetworkError()) _cookieManager->SaveNewCookies(transfer);
  if (!reply) return;
  _response = std::static_pointer_cast<HttpResponseBase>(reply);
  _response->Success = transfer.Succeeded();
}

}  // namespace AshvarKradel::Networking::Http
