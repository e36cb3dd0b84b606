#pragma once
#include "skin/blocks/ribbon.hpp"
#include "skin/controls/button.hpp"

namespace skin {

// Sky and hills behind a picture, in one of the portraits' moods.
class Landscape final : public engine::Graphic {
 public:
  Landscape() { _takesTaps = false; }
  void SetMood(int id) { Change(_id, id); }
  void OnDraw(engine::Painter& painter, engine::Rect own) override;

 private:
  int _id = 1;
};

// Something to buy, 496 or 325 wide. What it is higher than the least goes to its picture.
struct ShopTile {
  Shape* panel;
  Landscape* landscape;
  engine::SceneObject* picture;  // a square on the landscape
  Text *title, *second;
  PushButton price;
  // hidden at first
  Ribbon reduction, isNew, oldPrice;

  void SetSecondLine(const std::string& line) const;  // an empty one leaves its place to the old price
};
ShopTile MakeShopTile(Parent parent, const Place& place, const Words& isNew);
inline constexpr float kShopTileHeight = 500;  // the least

}  // namespace skin
