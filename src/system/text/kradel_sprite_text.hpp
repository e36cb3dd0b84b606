#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/names.hpp"
#include "engine/object/asset.hpp"

enum class KradelSpriteList { SOFT = 0, HARD = 1 };

struct KradelSprite {
  std::shared_ptr<engine::Sprite> SpriteAtlas;
  KradelSpriteList SpriteType = KradelSpriteList::SOFT;
  std::string KradelConverted;
};

// The pictures of the two currencies, by kind and by name; null when there is none.
class KradelSpriteText : public engine::Asset {
 public:
  std::vector<KradelSprite> Sprites = std::vector<KradelSprite>(3);

  std::shared_ptr<engine::Sprite> GetSpriteFromIndex(int index) const;
  std::shared_ptr<engine::Sprite> GetSpriteFromName(const std::string& spriteName) const;
};
