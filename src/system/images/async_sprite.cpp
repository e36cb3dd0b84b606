/*
 * Adapts AsyncPicture to images that draw sprites and adds a default picture. A call with a name
 * or an address goes to the base class, which comes back through Put, Show and OnFailure; a call
 * without any shows the default at once. Since Put turns a null texture into the default sprite,
 * emptying the image also brings the default back.
 */
#include "system/images/async_sprite.hpp"

#include "engine/ui/image.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

AsyncSprite::~AsyncSprite() = default;

void AsyncSprite::SetImage(const Name& categoryName, const Name& fileName, int version,
                           const std::string& format, AsyncImageCallback callback,
                           const std::string& customURL) {
  // One name is enough to go to the base class; if the other is missing there, nothing is shown,
  // not even the default.
  if (!categoryName.value_or("").empty() || !fileName.value_or("").empty() || !customURL.empty())
    return AsyncPicture::SetImage(categoryName, fileName, version, format, std::move(callback), customURL);
  Free();
  // Needed although Free empties the image too: Free returns early when no picture was requested
  // before.
  Put(nullptr);
  Show(true);
}

void AsyncSprite::SetImage(const AshvarKradel::image::UrlDescriptorAsyncSprite& spriteUrl) {
  SetImage(spriteUrl.Path, spriteUrl.FileName, 1, "png", {}, spriteUrl.Authority);
}

bool AsyncSprite::SetImage(std::shared_ptr<engine::Sprite> sprite) {
  if (!sprite || !ImageComponent()) return false;
  // Changes the sprite alone; whether the image is enabled and its object active stays as it was.
  ImageComponent()->SetSprite(std::move(sprite));
  return true;
}

engine::Image* AsyncSprite::ImageComponent() const {
  return _imageComponent ? _imageComponent.get() : Get<engine::Image>();
}

void AsyncSprite::SetImageComponent(engine::Image* image) {
  // Null goes back to the image of the own object.
  _imageComponent = image;
}

std::shared_ptr<engine::Sprite> AsyncSprite::GetSprite() const {
  return ImageComponent() ? ImageComponent()->GetSprite() : nullptr;
}

engine::Ref<engine::Graphic> AsyncSprite::Shown() const {
  return ImageComponent();
}

void AsyncSprite::Put(std::shared_ptr<engine::Texture> texture) {
  auto sprite = defaultImage;
  if (texture)
    sprite = std::make_shared<engine::Sprite>(engine::Sprite{"AsyncSprite-" + texture->Name(), texture});
  ImageComponent()->SetSprite(std::move(sprite));
}

// An image without a sprite would be a plain box.
void AsyncSprite::Show(bool show) {
  Shown()->SetEnabled(show && HasPicture());
  Owner()->SetActive(show);
}

void AsyncSprite::OnFailure(const AsyncImageCallback& callback) {
  // Without a default, the loading background stays. Otherwise the default sprite is already in
  // place, put there by Free, and the callback gets its size.
  if (!defaultImage) return;
  ShowBackground(false);
  Show(true);
  if (defaultImage->texture) callback(defaultImage->texture->Width(), defaultImage->texture->Height());
}

AsyncSprite* MakeAsyncSprite(engine::Parent parent, const engine::Place& place) {
  auto* image = engine::Make<engine::Image>(parent, place, "remote picture");
  image->SetTakesTaps(false);
  return engine::Add<AsyncSprite>(image);
}
