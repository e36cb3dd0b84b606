#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/images/async_picture.hpp"
#include "system/names.hpp"

// Shows a remote picture in the image of its object, and a default one when there is none or it can't be had.
class AsyncSprite : public AsyncPicture {
 public:
  // ---- set by the scene
  std::shared_ptr<engine::Sprite> defaultImage;

  ~AsyncSprite() override;
  // Without any name, the default picture.
  void SetImage(const Name& categoryName, const Name& fileName, int version = 1,
                const std::string& format = "png", AsyncImageCallback callback = {},
                const std::string& customURL = {});
  void SetImage(const AshvarKradel::image::UrlDescriptorAsyncSprite& spriteUrl);
  // One of the client's own; false when there is none. A remote one that still loads takes its place later.
  bool SetImage(std::shared_ptr<engine::Sprite> sprite);

  std::shared_ptr<engine::Sprite> GetSprite() const;
  engine::Image* ImageComponent() const;  // that of its object, unless another one was set
  void SetImageComponent(engine::Image* image);
  bool IsDefaultImageInUse() const { return defaultImage && GetSprite() == defaultImage; }

 protected:
  engine::Ref<engine::Graphic> Shown() const override;
  bool HasPicture() const override { return bool(GetSprite()); }
  void Put(std::shared_ptr<engine::Texture> texture) override;
  void Show(bool show) override;
  void OnFailure(const AsyncImageCallback& callback) override;

 private:
  engine::Ref<engine::Image> _imageComponent;
};

// An image for remote pictures, over what its parent draws.
AsyncSprite* MakeAsyncSprite(engine::Parent parent, const engine::Place& place = {});
