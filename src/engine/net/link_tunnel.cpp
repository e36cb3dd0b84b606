#include "engine/net/link_tunnel.hpp"

#include "engine/base/json.hpp"
#include "engine/net/link_frames.hpp"

namespace engine {

static constexpr double kLongestPost = 8;

LinkTunnel::LinkTunnel(std::string url, double pollSeconds)
    : _url(std::move(url)), _pollSeconds(pollSeconds) {}

LinkTunnel::~LinkTunnel() {
  if (!_key.empty() && !_ended) Post(true);
}

// The reply: {"key": text, "messages": [table, …], "closed": flag}
void LinkTunnel::Post(bool leaves) {
  HttpRequest request;
  request.method = HttpRequest::Method::Post;
  request.url = _url;
  request.timeout = kLongestPost;
  request.largestReply = 2 * kLargestFrame;
  request.fields = {{"key", _key}, {"messages", WriteJson(_unsent)}, {"leaves", leaves ? "1" : ""}};
  request.read = [](const std::string& body) -> std::shared_ptr<void> {
    return std::make_shared<Value>(ParseJson(body, JsonNumbers::Exact).value_or(Value()));
  };
  _posted = _unsent.Size();
  _unsent = Value::List();
  _post = http::Send(std::move(request));
  _nextPost = Now().realTime + _pollSeconds;
}

std::vector<LinkNews> LinkTunnel::TakeNews() {
  std::vector<LinkNews> news;
  if (_ended) return news;
  if (_post && _post->IsDone()) {
    auto post = std::exchange(_post, nullptr);
    auto reply = std::static_pointer_cast<Value>(post->Read());
    news = Read(post->Succeeded() && reply ? *reply : Value::None());
  }
  if (!_ended && !_post && (_unsent.Size() > 0 || Now().realTime >= _nextPost)) Post(false);
  return news;
}

std::vector<LinkNews> LinkTunnel::Read(const Value& reply) {
  std::vector<LinkNews> news;
  auto* key = reply["key"].Text();
  if (key && _key.empty()) news.push_back({LinkNews::Kind::Opened});
  if (key) _key = *key;
  news.insert(news.end(), key ? _posted : 0, {LinkNews::Kind::Handled});
  for (size_t i = 0; key && i < reply["messages"].Size(); ++i)
    if (reply["messages"][i].IsTable()) news.push_back({LinkNews::Kind::Message, reply["messages"][i]});
  _ended = !key || reply["closed"] == Value(true);
  if (_ended) news.push_back({LinkNews::Kind::Ended, {}, "the server has no answer over HTTP"});
  return news;
}

}  // namespace engine
