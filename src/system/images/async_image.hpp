#pragma once
#include "system/images/async_picture.hpp"

// Shows a remote picture in the raw image of its object.
class AsyncImage : public AsyncPicture {
 public:
  ~AsyncImage() override;

 protected:
  engine::Ref<engine::Graphic> Shown() const override;
  bool HasPicture() const override;
  void Put(std::shared_ptr<engine::Texture> texture) override;
};
