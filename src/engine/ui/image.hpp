#pragma once
#include <memory>

#include "engine/names.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

// A picture; without a sprite, its plain colour. It fills from the left.
class Image : public FilledGraphic {
 public:
  ~Image() override;
  const std::shared_ptr<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(std::shared_ptr<Sprite> sprite) { Change(_sprite, std::move(sprite)); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  std::shared_ptr<Sprite> _sprite;
};

}  // namespace engine
