#include "networking/http/http_request.hpp"

#include "engine/format/json.hpp"

namespace AshvarKradel::Networking::Http {

static std::string LogHeader(const char* what, const std::string& url) {
  return std::string("HTTP | ") + what + " : URL=[<color=green>" + url + "</color>]\n";
}

std::string IHttpResponseHandler::LogHeaderResponse(const std::string& requestUrl) {
  return LogHeader("Response", requestUrl);
}

std::string HttpRequestBase::LogHeaderRequest() const {
  return LogHeader("Request", _url);
}

std::shared_ptr<engine::ValueTable> HttpJsonResponseHandler::Handle(const std::string& body) {
  if (body.empty() || body[0] == '<') return nullptr;
  auto json = engine::ParseJson(body);
  return json && json->IsTable() ? std::make_shared<engine::ValueTable>(json->AsTable()) : nullptr;
}

std::shared_ptr<engine::XmlElement> HttpXmlResponseHandler::Handle(const std::string& body) {
  static constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  std::string_view page = body;
  if (page.starts_with(kByteOrderMark)) page.remove_prefix(kByteOrderMark.size());
  return page.starts_with('<') ? engine::ParseXml(page) : nullptr;
}

void HttpRequestBase::Process(const std::string& url, const std::string& /*version*/,
                              const std::string& /*device*/, CookieManager* cookieManager) {
  if (IsSending()) return;
  _cookieManager = cookieManager;
  _url = url;
  if (!engine::Guard("page", [&] { engine::WriteJson(OnParameters()); })) {
    _response = nullptr;
    return EndUnsent();
  }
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
