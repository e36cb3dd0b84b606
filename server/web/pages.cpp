#include "server/web/pages.hpp"

#include "engine/format/json.hpp"
#include "server/world/feature.hpp"

namespace server {

HttpAnswer JsonAnswer(const Value& body) {
  return {engine::WriteJson(body), "application/json"};
}

HttpAnswer NoSuchPage() {
  return {"<html>There is no such page.</html>", "text/html", 404};
}

// Clients join the address of a player's own picture with doubled slashes, which web servers take as one.
static HttpCall WithSingleSlashes(HttpCall http) {
  auto doubled = std::ranges::unique(http.path, [](char a, char b) { return a == '/' && b == '/'; });
  http.path.erase(doubled.begin(), doubled.end());
  return http;
}

HttpAnswer AnswerPage(World& world, const HttpCall& asked) {
  const HttpCall http = WithSingleSlashes(asked);
  auto* answer = AllFeatures().pages.Find(http.path);
  if (!answer) answer = AllFeatures().pages.Find(http.path.substr(0, http.path.find('/', 1) + 1));
  if (!answer) return NoSuchPage();
  PageCall call{world, world.Caller(http.session), http};
  return (*answer)(call);
}

}  // namespace server
