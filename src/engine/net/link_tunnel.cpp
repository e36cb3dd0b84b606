#include "engine/net/link_tunnel.hpp"

#include "engine/format/json.hpp"
#include "engine/net/link_frames.hpp"

namespace engine {

static constexpr double kLongestPost = 8;

// The reply: {"key": text, "messages": [table, …], "closed": flag}
static std::shared_ptr<HttpTransfer> PostMessages(const std::string& url, const std::string& key,
                                                  const std::vector<std::string>& messages, bool leaves) {
  std::string list;
  for (const std::string& message : messages) list += (list.empty() ? "" : ",") + message;
  HttpRequest request;
  request.method = HttpRequest::Method::Post;
  request.url = url;
  request.multipart = true;  // servers take only a few kilobytes of the other kind of form
  request.timeout = kLongestPost;
  request.largestReply = 2 * kLargestFrame;
  request.fields = {{"key", key}, {"messages", "[" + list + "]"}, {"leaves", leaves ? "1" : ""}};
  request.read = [](const std::string& body) -> std::shared_ptr<void> {
    return std::make_shared<Value>(ParseJson(body, JsonNumbers::Exact).value_or(Value()));
  };
  return http::Send(std::move(request));
}

static Value ReplyTo(const HttpTransfer& post) {
  auto reply = std::static_pointer_cast<Value>(post.Read());
  return post.Succeeded() && reply ? *reply : Value();
}

LinkTunnel::LinkTunnel(std::string url, double pollSeconds)
    : _url(std::move(url)), _pollSeconds(pollSeconds) {}

// The last post waits for the one that is under way: it would overtake that, and end the link before it.
LinkTunnel::~LinkTunnel() {
  if (_ended) return;
  auto leave = [url = _url, known = _key, unsent = std::move(_unsent)](const Value& reply) {
    const std::string& key = reply["key"].IsText() ? reply["key"].AsText() : known;
    if (!key.empty()) PostMessages(url, key, unsent, true);
  };
  if (_post && !_post->IsDone())
    _post->_completed.Add(_post.get(), [leave](HttpTransfer& post) { leave(ReplyTo(post)); });
  else
    leave(_post ? ReplyTo(*_post) : Value());
}

void LinkTunnel::Send(const Value& message) {
  _unsent.push_back(WriteJson(message));
}

void LinkTunnel::Post() {
  _posted = _unsent.size();
  _post = PostMessages(_url, _key, std::exchange(_unsent, {}), false);
  _nextPost = Now().realTime + _pollSeconds;
}

std::vector<LinkNews> LinkTunnel::TakeNews() {
  std::vector<LinkNews> news;
  if (_ended) return news;
  if (_post && _post->IsDone()) news = Read(ReplyTo(*std::exchange(_post, nullptr)));
  if (!_ended && !_post && (!_unsent.empty() || Now().realTime >= _nextPost)) Post();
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
