#include "server/web/pages.hpp"

#include "engine/base/json.hpp"
#include "server/world/feature.hpp"

namespace server {

HttpAnswer JsonAnswer(const Value& body) {
  return {engine::WriteJson(body), "application/json"};
}

HttpAnswer NoSuchPage() {
  return {"<html>There is no such page.</html>", "text/html", 404};
}

HttpAnswer AnswerPage(World& world, const HttpCall& http) {
  auto* answer = AllFeatures().pages.Find(http.path);
  if (!answer) answer = AllFeatures().pages.Find(http.path.substr(0, http.path.find('/', 1) + 1));
  if (!answer) return NoSuchPage();
  PageCall call{world, world.Caller(http.session), http};
  return (*answer)(call);
}

}  // namespace server
