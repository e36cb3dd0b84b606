#pragma once
#include "engine/net/http.hpp"
#include "engine/net/server_link.hpp"

namespace engine {

// Posts messages to a page, which answers with the server's. An idle one asks for news now and then.
class LinkTunnel : public LinkWay {
 public:
  LinkTunnel(std::string url, double pollSeconds);
  ~LinkTunnel() override;
  void Send(const Value& message) override;  // throws what JSON has no form for
  std::vector<LinkNews> TakeNews() override;
  bool WaitsForServer() const override { return false; }  // the transfer does

 private:
  void Post();
  std::vector<LinkNews> Read(const Value& reply);

  std::string _url, _key;  // the server knows the client by the key
  double _pollSeconds, _nextPost = 0;
  std::vector<std::string> _unsent;  // as JSON
  size_t _posted = 0;
  std::shared_ptr<HttpTransfer> _post;
  bool _ended = false;
};

}  // namespace engine
