#pragma once
#include <memory>

#include "engine/ui/graphic.hpp"

namespace engine {

struct Sprite;

// How much of an image is shown, from where.
enum class Fill : uint8_t {
  Whole,
  FromLeft,
  FromRight,
  FromBottom,
  FromTop,
  Clockwise,  // around the middle, from the top; not for drawn sprites
  CounterClockwise,
};

// A picture; without a sprite, its plain colour.
class Image : public FilledGraphic {
 public:
  ~Image() override;
  const std::shared_ptr<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(std::shared_ptr<Sprite> sprite) { Change(_sprite, std::move(sprite)); }
  void SetSliced(bool sliced) { Change(_sliced, sliced); }  // the sprite's border is not stretched
  void SetFill(Fill fill) { Change(_fill, fill); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  void DrawWhole(Painter& painter, Rect own) const;
  void DrawPart(Painter& painter, Rect own) const;
  void DrawSector(Painter& painter, Rect own) const;

  std::shared_ptr<Sprite> _sprite;
  Fill _fill = Fill::Whole;
  bool _sliced = false;
};

}  // namespace engine
