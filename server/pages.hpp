#pragma once
#include "server/http_front.hpp"

namespace server {

struct World;

// The plain pages beside the gateways: texts, players' own pictures, ...
HttpAnswer AnswerPage(World& world, const HttpCall& call);

}  // namespace server
