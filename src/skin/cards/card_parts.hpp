#pragma once
#include <string>

#include "engine/render/painter.hpp"

// What cards are made of. A card is 1.4 times as high as wide; sizes follow from its width.
namespace card {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Vector2;

struct SealLook {
  Color light, middle, dark;  // from corner to corner of the frame
  char32_t icon;              // 0: none
};
const SealLook& SealLookOf(int seal);  // -1 to 9; others look like no seal

void DrawFrame(Painter&, Rect card, float radius, float thickness, int seal);
void DrawLevel(Painter&, Vector2 center, float size, int level, int seal);
void DrawSealIcon(Painter&, Vector2 center, float size, int seal);
void DrawAttack(Painter&, Vector2 center, float height, int attack, int seal, int change = 0);
void DrawBack(Painter&, Vector2 center, float width, float degrees, Color top, Color bottom);
void DrawItemSlot(Painter&, Vector2 center, float size, char32_t item, int level);  // item 0: an empty slot

enum class Group { Guild, Class, Race };
void DrawGroup(Painter&, Vector2 center, float size, Group group, int id);
char32_t GroupIcon(Group group, int id);

struct SmallCard {
  int id = 0, level = 1, seal = -1, classId = 0;
  std::string name;
  int attack = -1;  // shown in place of name and level when it is not negative: a card on the bench
  bool owned = true, inDeck = false;
};
void DrawSmall(Painter&, Rect r, const SmallCard& card);

// A big card from back to front, each for the whole card. Its real picture goes between the first two.
void DrawBigPortrait(Painter&, Rect card, int id, int classId, int seal);
void DrawBigSheetAndFrame(Painter&, Rect card, int seal);  // the paper has three lines for skills
void DrawExperience(Painter&, Rect card, int earned, int needed, int seal);

}  // namespace card
