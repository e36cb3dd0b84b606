#pragma once
#include "data/player/seal_stock.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "skin/cards/card_sprites.hpp"

// What the templates of all card views are put together from.
namespace zolvek::ui::card {

using engine::Parent;
using engine::Place;

inline Place Around(float x, float y, float width, float height) {
  return {x - width / 2, y - height / 2, width, height};
}
inline Place Around(float x, float y, float size) {
  return Around(x, y, size, size);
}

engine::Image* Layer(Parent parent, const Place& place, sprites::Picture sprite = nullptr);  // takes no taps
engine::Text* Figure(Parent parent, const Place& place, float size);                         // a number
engine::Text* CardName(Parent parent, const Place& place, engine::Font font, float size);    // over a picture

// The layers of one card that wear the colours of its seal.
class SealLayers {
 public:
  using Look = sprites::Picture (*)(int seal);
  engine::Image* Add(Parent parent, const Place& place, Look look);
  engine::Text* AddLevel(Parent parent, const Place& place);  // the badge; gives its number
  void Wear(AshvarKradel::SealState seal);
  AshvarKradel::SealState Worn() const { return _worn; }

 private:
  std::vector<std::pair<engine::Ref<engine::Image>, Look>> _layers;
  AshvarKradel::SealState _worn = AshvarKradel::SealState::BASIC;
};

// "+1" and a die, at the right end of its place.
engine::Text* MakeExtraDice(Parent parent, const Place& place);
void ShowExtraDice(engine::Text& marker, int32_t count);  // hidden at 0

}  // namespace zolvek::ui::card
