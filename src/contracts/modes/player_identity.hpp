#pragma once
#include "system/images/url_descriptor_async_sprite.hpp"

namespace AshvarKradel::Contents::History {

// Enough of a player to show them and to open their profile.
struct PlayerIdentity {
  int32_t Identifier = 0;
  std::string Pseudo;
  image::UrlDescriptorAsyncSprite AvatarPath;
};

}  // namespace AshvarKradel::Contents::History
