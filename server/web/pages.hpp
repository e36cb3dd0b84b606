#pragma once
#include "engine/base/value.hpp"
#include "server/web/http_front.hpp"

namespace server {

struct World;

// One call of a plain page beside the gateways, for the function that answers it.
struct PageCall {
  World& world;
  engine::ValueTable* player;  // null without a session
  const HttpCall& http;
};

HttpAnswer JsonAnswer(const engine::Value& body);
HttpAnswer NoSuchPage();

HttpAnswer AnswerPage(World& world, const HttpCall& http);

}  // namespace server
