#pragma once
#include <cstdint>

#include "engine/render/draw_list.hpp"

namespace engine {

struct Sprite;

struct Clip {
  float left = -1e9f, top = -1e9f, right = 1e9f, bottom = 1e9f;  // pixels
  bool operator==(const Clip&) const = default;
};

// Writes quads into the draw list. Coordinates are canvas units from the element's top left corner, Y down.
// Colours run from top to bottom where there are two.
class Painter {
 public:
  Painter(DrawList& list, float pixelsPerUnit);

  // ---- set by whoever walks the tree; a component may narrow clip and alpha for its children
  Affine toPixels;
  Clip clip;
  float alpha = 1;
  bool grey = false;    // draws everything without its colours
  void ClipTo(Rect r);  // narrows the clip to this part of the element

  // ---- shapes, with smooth edges
  void Box(Rect r, float radius, Color top, Color bottom);
  void Box(Rect r, float radius, Color color) { Box(r, radius, color, color); }
  void Outline(Rect r, float radius, float thickness, Color top, Color bottom);  // inside the edge
  // From corner to corner: the top left one, the two others, the bottom right one.
  void OutlineCorners(Rect r, float radius, float thickness, Color topLeft, Color topRight, Color bottomLeft,
                      Color bottomRight);
  void Shadow(Rect r, float radius, float blur, Color color);  // or a glow
  void Disc(Vector2 center, float radius, Color top, Color bottom);
  void Ring(Vector2 center, float radius, float thickness, Color top, Color bottom);
  void Glow(Vector2 center, float radius, Color color);  // strongest in the middle
  // Degrees clockwise from the top, with round ends.
  void Arc(Vector2 center, float radius, float thickness, float fromDegrees, float degrees, Color color);
  void Fill(Rect r, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight);
  void Noise(Rect r, float opacity);
  void Polygon(const Vector2* points, const Color* colors, int count);  // convex; its edges are smoothed
  void Line(Vector2 from, Vector2 to, float thickness, Color color);

  // ---- pictures
  // The symbol's ink is centred, its longer side is size.
  void Icon(char32_t symbol, Vector2 center, float size, Color top, Color bottom, float degrees = 0);
  void Icon(char32_t symbol, Vector2 center, float size, Color color) {
    Icon(symbol, center, size, color, color);
  }
  void Picture(const Sprite& sprite, Rect r, Color tint = {});
  void PicturePart(const Sprite& sprite, Rect r, Rect part, Color tint = {});  // part: 0..1, Y down
  void Sliced(const Sprite& sprite, Rect r, Color tint = {});

  // ---- for what has no recipe above
  // Four corners from the top left clockwise, each with its colour, without smooth edges.
  void Free(const Vector2 (&corners)[4], const Color (&colors)[4]);
  void Quad(int texture, const Vector2 corners[4], const Vector2 uv[4], const Color colors[4]);

  float PixelsPerUnit() const { return _pixelsPerUnit; }
  DrawList& List() { return _list; }

 private:
  DrawList& _list;
  float _pixelsPerUnit;
};

}  // namespace engine
