#pragma once
#include <string>

#include "server/http_front.hpp"

namespace server {

// The picture server: draws any picture when it is first asked for, always the same one for a name. An
// address ends with the category and the file: "/pictures/LD/cards_bg/12.png".
HttpAnswer AnswerPicture(const std::string& path);

}  // namespace server
