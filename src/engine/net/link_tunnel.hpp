#pragma once
#include <optional>

#include "engine/net/http.hpp"
#include "engine/net/server_link.hpp"

namespace engine {

// Posts messages to a page, which answers with the server's. An idle one asks for news now and then. Posts
// have numbers, and one that fails goes out again: the server hears it once, and answers it each time. So a
// tunnel ends by the server's word, or when its user has waited for long enough. Until the first answer each
// failed post is followed by a longer pause.
class LinkTunnel : public LinkWay {
 public:
  LinkTunnel(std::string url, double pollSeconds);
  void Send(const Value& message) override;  // throws what JSON has no form for
  std::vector<LinkNews> TakeNews() override;
  bool WaitsForServer() const override { return false; }  // the transfer does
  bool HasLeft() override;

 private:
  void Post();
  HttpRequest NextPost();
  std::vector<LinkNews> Read(const Value& reply);

  std::string _url, _key;  // the server knows the client by the key
  double _pollSeconds, _nextPost = 0;
  double _pause;                     // after the next post that fails, until the tunnel is open
  std::vector<std::string> _unsent;  // as JSON
  int _number = 0;                   // of the newest post
  size_t _posted = 0;                // messages in it
  std::optional<HttpRequest> _unanswered;
  std::shared_ptr<HttpTransfer> _transfer;  // its way there and back
  std::optional<double> _leavesBy;
  bool _isOpen = false, _ended = false;
};

}  // namespace engine
