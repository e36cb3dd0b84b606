#include "server/web/pictures.hpp"

#include <map>
#include <mutex>

#include "engine/render/paint_picture.hpp"
#include "server/web/picture_id.hpp"
#include "server/world/feature.hpp"
#include "skin/palette.hpp"
#include "skin/scenery.hpp"

namespace server {

using engine::Painter;
using engine::Rect;
using engine::Rgb;

char32_t Pick(std::u32string_view symbols, int id) {
  return symbols[size_t(id) / 8 % symbols.size()];
}

static void DrawAvatar(Painter& painter, Rect r, int id, const Value&) {
  const scenery::Mood& mood = scenery::MoodOf(id);
  painter.Box(r, 0, Rgb(mood.middle), Rgb(mood.nearHill));
  painter.Glow(r.Center(), r.width * 0.5f, Rgb(mood.horizon, 60));
  painter.Icon(Pick(U"♞♝♜♛♚♟", id), r.Center(), r.width * 0.6f, palette::kIcon, Rgb(mood.horizon));
}

static const PictureRecipe& RecipeOf(const std::string& category) {
  static const PictureRecipe avatar{192, 192, DrawAvatar};
  const PictureRecipe* recipe = AllFeatures().pictures.Find(category);
  return recipe ? *recipe : avatar;
}

static HttpAnswer Draw(const std::string& category, const std::string& file, const Value& data) {
  const PictureRecipe& recipe = RecipeOf(category);
  engine::Pixels picture = engine::PaintPicture(recipe.width, recipe.height, [&](Painter& painter) {
    recipe.draw(painter, {0, 0, float(recipe.width), float(recipe.height)}, PictureIdOf(file), data);
  });
  if (recipe.fills) return {engine::EncodeJpeg(picture), "image/jpeg"};
  return {engine::EncodePng(picture), "image/png"};
}

HttpAnswer AnswerPicture(const std::string& path, const Value& data) {
  static std::mutex mutex;
  static std::map<std::string, HttpAnswer> drawn;
  {
    std::lock_guard lock(mutex);
    if (auto known = drawn.find(path); known != drawn.end()) return known->second;
  }
  size_t name = path.rfind('/'), folder = path.rfind('/', name - 1);
  HttpAnswer picture = Draw(path.substr(folder + 1, name - folder - 1), path.substr(name + 1), data);
  std::lock_guard lock(mutex);
  return drawn[path] = picture;
}

}  // namespace server
