#pragma once
#include "engine/base/value.hpp"

namespace server {

struct Features;
struct World;

// Every card of the game and what belongs to cards, under the keys of the start-up reply.
engine::ValueTable Catalogue(const World& world, const std::string& language);

// A character's cards have the ids 101, 102 and 103, the next one's 111, 112 and 113, and so on.
constexpr int kLevels = 3;
constexpr int32_t CardId(size_t character, int level) {
  return int32_t(101 + character * 10) + level - 1;
}
constexpr size_t CharacterOf(int32_t cardId) {
  return size_t(cardId - CardId(0, 1)) / 10;
}

constexpr int LevelOfCard(int32_t cardId) {
  return cardId - CardId(CharacterOf(cardId), 1) + 1;
}

void AddCataloguePictures(Features& features);

}  // namespace server
