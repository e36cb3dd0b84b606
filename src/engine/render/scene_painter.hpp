#pragma once
#include "engine/render/draw_list.hpp"

namespace engine {

// How the canvas lies in the window.
struct View {
  int width = 0, height = 0;  // of the window, in pixels
  float pixelsPerUnit = 1;
  Vector2 canvas;                         // units
  Vector2 offset;                         // of its top left corner, in pixels
  Vector2 ToCanvas(Vector2 pixel) const;  // Y up
  Vector2 ToPixels(Vector2 canvas) const;
};
// The canvas fills the width, and a taller window gives it more height. In one that is too low for it the
// whole canvas gets smaller and stays in the middle.
View FitCanvas(int width, int height);

// Writes what all active scenes show, back to front.
void PaintScenes(DrawList& list, const View& view);

}  // namespace engine
