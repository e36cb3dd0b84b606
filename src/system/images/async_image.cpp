/*
 * Connects a raw image to AsyncPicture, which decides when to load and calls these hooks to find
 * the graphic, test it and fill it.
 */
#include "system/images/async_image.hpp"

#include "engine/object/scene_object.hpp"
#include "engine/ui/raw_image.hpp"

AsyncImage::~AsyncImage() = default;

engine::Ref<engine::Graphic> AsyncImage::Shown() const {
  return Get<engine::RawImage>();
}

bool AsyncImage::HasPicture() const {
  auto* image = Get<engine::RawImage>();
  return image && image->GetTexture();
}

void AsyncImage::Put(std::shared_ptr<engine::Texture> texture) {
  if (auto* image = Get<engine::RawImage>()) image->SetTexture(std::move(texture));
}
