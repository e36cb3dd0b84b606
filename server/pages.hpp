#pragma once
#include "server/http_front.hpp"

namespace server {

struct World;

// The plain pages beside the gateways: texts, the fight server's address.
HttpAnswer AnswerPage(const World& world, const HttpCall& call);

}  // namespace server
