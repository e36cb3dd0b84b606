#include "networking/vexl/gateway/uweb_request.hpp"

#include "engine/net/http.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/gateway/gateway.hpp"

namespace VEXL {

UWebRequest::UWebRequest(const std::string& url)
    : _url(url.starts_with("http://") || url.starts_with("https://") ? url : "http://" + url) {}

void UWebRequest::Start(const RemoteCall& call) {
  Status = WebReqestStat::Work;
  engine::HttpRequest request;
  request.method = engine::HttpRequest::Method::Post;
  request.url = _url;
  request.fields = {{Gateway::ClassKey, call.target.name},
                    {Gateway::MethodKey, call.method},
                    {Gateway::AppParameter, Gateway::AppName}};
  if (!call.data.empty()) request.files = {{"data", "data.dat", "application/octet-stream", call.data}};
  request.read = Serializer::PlainReader();
  Loader = engine::http::Send(std::move(request));
}

void UWebRequest::Clear() {
  Loader = nullptr;
  Status = WebReqestStat::Wait;
  ErrorCount = 0;
}

}  // namespace VEXL
