#include "engine/net/server_link.hpp"

#include "engine/net/link_socket.hpp"
#include "engine/net/link_tunnel.hpp"
#include "engine/object/engine.hpp"

namespace engine {

static constexpr double kUntilHttpIsTried = 8, kLongestOpening = 20;  // seconds

LinkWay::~LinkWay() = default;

// Lets the engine tell whether a server has something to do for it.
struct OpenLinks : Module {
  std::vector<const ServerLink*> links;
  std::vector<std::unique_ptr<LinkWay>> leaving;
  void BeginFrame() override {
    std::erase_if(leaving, [](auto& way) { return way->HasLeft(); });
  }
  bool WaitsForOutside() const override {
    return std::any_of(links.begin(), links.end(), [](auto* link) { return link->WaitsForServer(); });
  }
};

ServerLink::ServerLink(Address address)
    : _address(std::move(address)),
      _way(std::make_unique<LinkSocket>(_address.host, _address.port)),
      _openedBy(Now().realTime + (_address.httpPort ? kUntilHttpIsTried : kLongestOpening)) {
  Engine::Current().Get<OpenLinks>().links.push_back(this);
}

ServerLink::~ServerLink() {
  auto& open = Engine::Current().Get<OpenLinks>();
  std::erase(open.links, this);
  if (!_way->HasLeft()) open.leaving.push_back(std::move(_way));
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

bool ServerLink::TryOverHttp() {
  if (_address.httpPort == 0 || std::exchange(_overHttp, true)) return false;
  // No certificate speaks for this machine itself.
  std::string scheme = http::IsThisMachine(_address.host) ? "http" : "https";
  std::string url = scheme + "://" + HostInUrl(_address.host) + ":" + std::to_string(_address.httpPort);
  _way = std::make_unique<LinkTunnel>(url + _address.httpPath, _address.pollSeconds);
  _openedBy += kLongestOpening - kUntilHttpIsTried;
  return true;
}

}  // namespace engine
