#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/base/math.hpp"
#include "engine/names.hpp"

namespace dice {
enum class Face;
}

// The skin's drawings as sprites, for images and for the assets that hand pictures out. They have no texture:
// each is drawn at the size of its image. One name is always the same sprite. Main thread only.
namespace sprites {

using Picture = std::shared_ptr<engine::Sprite>;

// The drawing of the first call with that name stays.
Picture FromDrawing(const std::string& name, std::function<void(engine::Painter&, engine::Rect)> drawing);
// The same for what keeps its proportions: it stands in the middle, as large as the shorter side.
Picture FromEmblem(const std::string& name,
                   std::function<void(engine::Painter&, engine::Vector2 center, float size)> drawing);

Picture Coin();
Picture Vorn();
Picture Key();
Picture Trophy();
Picture Symbol(char32_t symbol);  // ivory, so that the image's colour can tint it
Picture Die(dice::Face face);

// Seals count from -1, none, to 9.
Picture Seal(int seal);        // a plain disc, for rows and small places
Picture SealMedal(int seal);   // with a rim and a glow: the chosen one, a prize
Picture LevelBadge(int seal);  // the hexagon, without its number

enum class Outcome { Win, Lose, Draw };
Picture OutcomeMedal(Outcome outcome);  // of a round or a match
Picture OutcomeMark(Outcome outcome);   // small, beside a card or in a row
Picture RoundMark(bool won);

}  // namespace sprites
