#pragma once
#include <string>

#include "engine/render/painter.hpp"

// What cards are made of. A card is 1.4 times as high as wide; sizes follow from its width.
namespace skin::card {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Vector2;

struct SealLook {
  Color light, middle, dark;  // from corner to corner of the frame
  char32_t icon;              // 0: none
};
const SealLook& SealLookOf(int seal);  // -1 to 9; others look like no seal
Color GlowOf(int seal);                // around a card; clear below the mythical seal

void DrawFrame(Painter&, Rect card, float radius, float thickness, int seal);
void DrawSealIcon(Painter&, Vector2 center, float size, int seal);
void DrawBack(Painter&, Vector2 center, float width, float degrees, Color top, Color bottom);

enum class Group { Guild, Class, Race };
void DrawGroup(Painter&, Vector2 center, float size, Group group, int id);
char32_t GroupIcon(Group group, int id);

// A landscape from the card's id, with the sign of its class.
int SceneryOf(int cardId);  // which landscape lies behind it
void DrawPortrait(Painter&, Rect r, int id, int classId);
void DrawRoundPortrait(Painter&, Rect r, int id, int classId);

char32_t EffectSymbol(std::string_view slug);  // of a skill's effect; 0 for one that has none

}  // namespace skin::card
