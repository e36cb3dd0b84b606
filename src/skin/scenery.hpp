#pragma once
#include "engine/render/painter.hpp"

// Landscapes that every machine draws alike from a number: hills, firs, rays of light.
namespace scenery {

using engine::Color;
using engine::Painter;
using engine::Rect;
using engine::Vector2;

struct Ridge {
  float y, height;  // of its middle line, and how far its tops reach
  float breadth;    // of one hill
  int seed;
  Color top, bottom;
};
void DrawRidge(Painter& painter, float width, const Ridge& ridge, float toY);
void DrawFirs(Painter& painter, float width, const Ridge& ridge, float height, float distance, Color color);

// From an inner to an outer circle, fading.
void DrawRays(Painter& painter, Vector2 center, float from, float to, int count, float turn, Color color);

struct SkyBand {
  float at;  // 0..1 from the top
  Color color;
};
void DrawSky(Painter& painter, Rect r, std::initializer_list<SkyBand> bands);

// What a card shows until its picture has come: sky, sun, hills and a symbol, from the card's id.
void DrawPortrait(Painter& painter, Rect r, int id, char32_t symbol, float symbolSize = 0.5f,
                  float symbolY = 0.45f);

struct Mood {
  uint32_t top, middle, horizon, farHill, nearHill, sun;
};
const Mood& MoodOf(int id);

float Chance(int seed);  // 0..1, always the same for one seed

}  // namespace scenery
