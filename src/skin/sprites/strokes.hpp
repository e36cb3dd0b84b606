#pragma once
#include "engine/render/painter.hpp"

// What the frames of effects are made of. Times run from 0 to 1, places count from the effect's middle.
// Whatever changes its size from frame to frame is made of free shapes or is scaled by a Pose, so that a
// whole effect takes little room in the atlas.
namespace strokes {

using engine::Color;
using engine::Painter;
using engine::Vector2;

float Phase(float time, float from, float to);  // 0 before it, 1 after it
float Slowing(float phase);
float Pulse(float time, float from, float peak, float to);  // from 0 up to 1 and down again
Vector2 Toward(float degrees, float length = 1);            // clockwise from the right

// While it lives, drawing is moved, turned, scaled and faded.
class Pose {
 public:
  Pose(Painter& painter, Vector2 at, float degrees = 0, Vector2 scale = {1, 1}, float opacity = 1);
  ~Pose();
  Pose(const Pose&) = delete;

 private:
  Painter& _painter;
  engine::Affine _toPixels;
  float _alpha;
};

void Wave(Painter&, Vector2 center, float radius, float breadth, Color color);  // a ring with a sharp front
void Twinkle(Painter&, Vector2 center, float size, Color color);                // a star of four points
void Streak(Painter&, Vector2 tail, Vector2 head, float breadth, Color tailColor, Color headColor);
// A jagged star. One seed always gives the same points.
void Burst(Painter&, float radius, int points, int seed, Color middle, Color tips);

struct Sparks {
  Vector2 from;
  float degrees = 0, spread = 360;  // where they fly
  float reach = 200;
  int count = 12;
  Color hot, cool;
};
void Draw(Painter&, const Sparks& sparks, float phase);

}  // namespace strokes
