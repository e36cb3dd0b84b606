#include "engine/net/server_link.hpp"

#include "engine/net/link_socket.hpp"
#include "engine/net/link_tunnel.hpp"
#include "engine/object/engine.hpp"

namespace engine {

static constexpr double kLongestOpening = 8;  // seconds, for each way

LinkWay::~LinkWay() = default;

// Lets the engine tell whether a server has something to do for it.
struct OpenLinks : Module {
  std::vector<const ServerLink*> links;
  bool WaitsForOutside() const override {
    return std::any_of(links.begin(), links.end(), [](auto* link) { return link->WaitsForServer(); });
  }
};

ServerLink::ServerLink(Address address)
    : _address(std::move(address)),
      _way(std::make_unique<LinkSocket>(_address.host, _address.port)),
      _openedBy(Now().realTime + kLongestOpening) {
  Engine::Current().Get<OpenLinks>().links.push_back(this);
}

ServerLink::~ServerLink() {
  std::erase(Engine::Current().Get<OpenLinks>().links, this);
}

std::vector<LinkNews> ServerLink::TakeNews() {
  std::vector<LinkNews> news = _way->TakeNews();
  if (!_opening) return news;
  if (news.empty() && Now().realTime >= _openedBy)
    news = {{LinkNews::Kind::Ended, {}, "the server doesn't answer"}};
  if (news.empty()) return news;
  if (news[0].kind == LinkNews::Kind::Ended && TryOverHttp()) return {};
  _opening = false;
  return news;
}

// No certificate speaks for this machine itself.
static bool IsThisMachine(const std::string& host) {
  bool isNumber = host.find_first_not_of("0123456789.") == host.npos;
  return host == "localhost" || host == "::1" || (isNumber && host.starts_with("127."));
}

bool ServerLink::TryOverHttp() {
  if (_address.httpPort == 0 || std::exchange(_overHttp, true)) return false;
  std::string scheme = IsThisMachine(_address.host) ? "http" : "https";
  std::string url = scheme + "://" + HostInUrl(_address.host) + ":" + std::to_string(_address.httpPort);
  _way = std::make_unique<LinkTunnel>(url + _address.httpPath, _address.pollSeconds);
  _openedBy = Now().realTime + kLongestOpening;
  return true;
}

}  // namespace engine
