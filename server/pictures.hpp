#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "server/http_front.hpp"

namespace server {

// The picture server: draws any picture when it is first asked for, always the same one for a name. An
// address ends with the category and the file: "/pictures/LD/cards_bg/12.png". The game's data tells a
// card's class, and what is a guild, a class or a race.
HttpAnswer AnswerPicture(const std::string& path, const engine::Value& data = {});

}  // namespace server
