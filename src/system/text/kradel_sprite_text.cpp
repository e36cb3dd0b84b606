/*
 * Looks up a currency's picture by its kind or by its name. Both ways share one linear search, in
 * which the first matching entry wins.
 */
#include "system/text/kradel_sprite_text.hpp"

#include <algorithm>

template <class Value, class Member>
static std::shared_ptr<engine::Sprite> FindSprite(const std::vector<KradelSprite>& sprites,
                                                  const Value& value, Member member) {
  auto found = std::ranges::find(sprites, value, member);
  return found == sprites.end() ? nullptr : found->SpriteAtlas;
}

std::shared_ptr<engine::Sprite> KradelSpriteText::GetSpriteFromIndex(int index) const {
  // The index is a kind and not a position in Sprites; a number that no entry has as its kind
  // gives null.
  return FindSprite(Sprites, KradelSpriteList(index), &KradelSprite::SpriteType);
}

std::shared_ptr<engine::Sprite> KradelSpriteText::GetSpriteFromName(const std::string& spriteName) const {
  return FindSprite(Sprites, spriteName, &KradelSprite::KradelConverted);
}
