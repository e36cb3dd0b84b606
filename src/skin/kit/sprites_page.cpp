/*
 * Lays out a page of ready pictures in eight horizontal rows, so that medals, dice, seals and
 * marks can be compared. A row is a list of pictures and one size, and the length of the list
 * decides the spacing. The rows' heights are set by hand, from 210 down to 1730.
 */
#include <vector>

#include "engine/ui/build.hpp"
#include "engine/ui/image.hpp"
#include "skin/cards/dice.hpp"
#include "skin/kit/more_pages.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/symbols.hpp"

namespace skin::kit {

using namespace sprites;

// Spread over the page's width.
static void Line(engine::Parent page, float y, float size, const std::vector<Picture>& pictures) {
  // Each picture gets an equal share of 1016 and stands in its middle: five of 150 get 203.2 each,
  // so the first starts at 58.6.
  float step = 1016 / float(pictures.size()), x = 32 + (step - size) / 2;
  for (const Picture& picture : pictures) {
    engine::Make<engine::Image>(page, {x, y, size, size})->SetSprite(picture);
    x += step;
  }
}

// Both ends are included: 0 to 9 gives ten pictures.
static std::vector<Picture> Seals(Picture (*of)(int), int first, int last) {
  std::vector<Picture> pictures;
  for (int seal = first; seal <= last; ++seal) pictures.push_back(of(seal));
  return pictures;
}

void BuildSprites(engine::SceneObject* page) {
  using dice::Face;
  Line(page, 210, 150, {Coin(), Vorn(), Key(), Trophy(), Symbol(symbol::Cards)});
  Line(page, 420, 130,
       {sprites::Die(Face::Red), sprites::Die(Face::Blue), sprites::Die(Face::Yellow),
        sprites::Die(Face::Black), sprites::Die(Face::Rolling)});
  Line(page, 620, 80, Seals(Seal, 0, 9));
  Line(page, 740, 80, Seals(LevelBadge, 0, 9));
  Line(page, 880, 170, Seals(SealMedal, 0, 4));
  Line(page, 1090, 170, Seals(SealMedal, 5, 9));
  Line(page, 1340, 310,
       {OutcomeMedal(Outcome::Win), OutcomeMedal(Outcome::Lose), OutcomeMedal(Outcome::Draw)});
  Line(page, 1730, 72,
       {OutcomeMark(Outcome::Win), OutcomeMark(Outcome::Lose), OutcomeMark(Outcome::Draw), RoundMark(true),
        RoundMark(false)});
}

}  // namespace skin::kit
