#pragma once
#include <memory>

#include "engine/names.hpp"
#include "engine/ui/graphic.hpp"

namespace engine {

// A texture as it is, stretched over the rectangle.
class RawImage : public Graphic {
 public:
  ~RawImage() override;
  const std::shared_ptr<Texture>& GetTexture() const { return _texture; }
  void SetTexture(std::shared_ptr<Texture> texture) { Change(_texture, std::move(texture)); }

  void OnDraw(Painter& painter, Rect own) override;

 private:
  std::shared_ptr<Texture> _texture;
};

}  // namespace engine
