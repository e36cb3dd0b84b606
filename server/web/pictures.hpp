#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "server/web/http_front.hpp"

namespace engine {
class Painter;
struct Rect;
}  // namespace engine

namespace server {

// How the pictures of one category are drawn. The id is the number in the file's name.
struct PictureRecipe {
  int width, height;
  void (*draw)(engine::Painter&, engine::Rect, int id, const engine::Value& data);
  bool fills = true;  // else it has transparent parts
};
char32_t Pick(std::u32string_view symbols, int id);  // always the same one for an id

// The picture server: draws any picture when it is first asked for, always the same one for a name. An
// address ends with the category and the file: "/pictures/LD/cards_bg/12.png". The game's data tells a
// card's class, and what is a guild, a class or a race.
HttpAnswer AnswerPicture(const std::string& path, const engine::Value& data = {});

}  // namespace server
