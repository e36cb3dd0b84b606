#pragma once
#include <cstdint>

#include "engine/names.hpp"
#include "engine/render/draw_list.hpp"

namespace engine {

struct Region;

struct Clip {  // pixels
  float left = -1e9f, top = -1e9f, right = 1e9f, bottom = 1e9f;
  bool IsEmpty() const { return left >= right || top >= bottom; }
  bool operator==(const Clip&) const = default;
};

// The colours of a rectangle's four corners; often one for all, or one at the top and one at the bottom.
struct Shades {
  Color topLeft, topRight, bottomLeft, bottomRight;
  Shades(Color all) : Shades(all, all) {}
  Shades(Color top, Color bottom) : Shades(top, top, bottom, bottom) {}
  Shades(Color topLeft, Color topRight, Color bottomLeft, Color bottomRight)
      : topLeft(topLeft), topRight(topRight), bottomLeft(bottomLeft), bottomRight(bottomRight) {}
  Color At(float x, float y) const;  // 0..1, Y down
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
  Color tint;           // multiplies every colour
  bool grey = false;    // draws everything without its colours
  void ClipTo(Rect r);  // narrows the clip to this part of the element

  // ---- shapes, with smooth edges
  void Box(Rect r, float radius, const Shades& shades);
  void Box(Rect r, float radius, Color top, Color bottom) { Box(r, radius, Shades(top, bottom)); }
  void Outline(Rect r, float radius, float thickness, const Shades& shades);  // inside the edge
  void Outline(Rect r, float radius, float thickness, Color top, Color bottom) {
    Outline(r, radius, thickness, Shades(top, bottom));
  }
  void OutlineCorners(Rect r, float radius, float thickness, Color topLeft, Color topRight, Color bottomLeft,
                      Color bottomRight) {
    Outline(r, radius, thickness, Shades(topLeft, topRight, bottomLeft, bottomRight));
  }
  void Shadow(Rect r, float radius, float blur, Color color);  // or a glow
  void Disc(Vector2 center, float radius, Color top, Color bottom);
  void Ring(Vector2 center, float radius, float thickness, Color top, Color bottom);
  void Glow(Vector2 center, float radius, Color color) { Glow(center, {radius, radius}, color); }
  void Glow(Vector2 center, Vector2 radii, Color color);  // strongest in the middle
  // Degrees clockwise from the top, with round ends; the thickness lies inside the radius.
  void Arc(Vector2 center, float radius, float thickness, float fromDegrees, float degrees, Color from,
           Color to);
  void Arc(Vector2 center, float radius, float thickness, float fromDegrees, float degrees, Color color) {
    Arc(center, radius, thickness, fromDegrees, degrees, color, color);
  }
  void Fill(Rect r, Color topLeft, Color topRight, Color bottomLeft, Color bottomRight);
  void Noise(Rect r, float opacity);
  void Polygon(const Vector2* points, const Color* colors, int count);  // convex; its edges are smoothed
  void Line(Vector2 from, Vector2 to, float thickness, Color color);    // with round ends

  // ---- pictures
  // The symbol's ink is centred, its longer side is size.
  void Icon(char32_t symbol, Vector2 center, float size, Color top, Color bottom, float degrees = 0);
  void Icon(char32_t symbol, Vector2 center, float size, Color color) {
    Icon(symbol, center, size, color, color);
  }
  void Picture(const Sprite& sprite, Rect r, Color color = {});

  // ---- for what has no recipe above
  // Four corners from the top left clockwise, each with its colour, without smooth edges.
  void Free(const Vector2 (&corners)[4], const Color (&colors)[4]);
  void Quad(int texture, const Vector2 corners[4], const Vector2 uv[4], const Color colors[4]);

  void TurnAround(Vector2 center, float degrees);  // what follows is drawn with that point as its origin
  Clip BoundsOf(Rect r) const;                     // around it when it is turned
  float PixelsPerUnit() const { return _pixelsPerUnit; }
  DrawList& List() { return _list; }

  // ---- for text: in pixels, and whole ones where nothing is turned or scaled
  void QuadInPixels(int texture, const Vector2 corners[4], const Vector2 uv[4], const Color colors[4]);
  void RegionInPixels(const Region& region, const Vector2 corners[4], const Color colors[4]);
  bool AtRest() const;

 private:
  // A rectangle in whole pixels, or in units with the way to pixels when it is turned or scaled.
  struct Placed {
    Rect rect;
    Affine toPixels;
    float pixel;  // the size of one
  };
  Placed Place(Rect r) const;
  void Write(int texture, const Vertex* corners, int count);  // of a convex shape
  void Rectangle(const Placed& placed, int texture, Rect uv, const Shades& shades);
  void Corners(const Region& corner, const Placed& placed, Rect shaded, const Shades& shades, bool filled);

  DrawList& _list;
  float _pixelsPerUnit;
};

}  // namespace engine
