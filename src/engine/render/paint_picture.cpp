#include "engine/render/paint_picture.hpp"

#include <algorithm>
#include <cmath>

#include "engine/render/atlas.hpp"
#include "engine/render/grey.hpp"

namespace engine {

namespace {

constexpr int kSteps = 16;  // corners lie on a grid this fine within a pixel, so that sides are exact

struct Point {
  int64_t x, y;
};

// Above 0 to the right of the way from a to b.
int64_t Side(Point a, Point b, Point p) {
  return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x);
}
// Of two triangles with a common edge only one has the pixels on it.
bool HasEdge(Point a, Point b) {
  return a.y == b.y ? b.x > a.x : b.y < a.y;
}

// Between the four texels around a place.
template <class Texel>
auto Mixture(int width, int height, Vector2 uv, const Texel& texel) {
  float x = uv.x * float(width) - 0.5f, y = uv.y * float(height) - 0.5f;
  int left = std::clamp(int(x), 0, width - 1), top = std::clamp(int(y), 0, height - 1);
  int right = std::min(left + 1, width - 1), bottom = std::min(top + 1, height - 1);
  float partRight = std::clamp(x - float(left), 0.f, 1.f), partBelow = std::clamp(y - float(top), 0.f, 1.f);
  auto above = texel(left, top) * (1 - partRight) + texel(right, top) * partRight;
  auto below = texel(left, bottom) * (1 - partRight) + texel(right, bottom) * partRight;
  return above * (1 - partBelow) + below * partBelow;
}

Color Multiplied(Color color) {
  return {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
}

struct Canvas {
  int width, height;
  std::vector<Color> pixels;  // like the texels they have their opacity multiplied into their colours

  template <class Texels>
  void Fill(const DrawList& list, const DrawRun& run, const Texels& texels) {
    for (int quad = run.firstQuad; quad < run.firstQuad + run.quads; ++quad) {
      const Vertex* corners = &list.vertices[size_t(quad) * 4];
      Fill(corners[0], corners[1], corners[2], texels);
      Fill(corners[0], corners[2], corners[3], texels);
    }
  }
  template <class Texels>
  void Fill(const Vertex& a, Vertex b, Vertex c, const Texels& texels);
};

template <class Texels>
void Canvas::Fill(const Vertex& a, Vertex b, Vertex c, const Texels& texels) {
  auto point = [](const Vertex& vertex) {
    return Point{std::lround(vertex.position.x * kSteps), std::lround(vertex.position.y * kSteps)};
  };
  int64_t area = Side(point(a), point(b), point(c));
  if (area == 0) return;
  if (area < 0) std::swap(b, c);
  const Point p = point(a), q = point(b), r = point(c);
  const Color colorA = a.color, colorB = b.color, colorC = c.color;
  const float whole = 1 / float(std::abs(area));
  // A pixel on an edge that another triangle has counts as outside.
  const int64_t outA = HasEdge(q, r) ? 0 : 1, outB = HasEdge(r, p) ? 0 : 1, outC = HasEdge(p, q) ? 0 : 1;

  int left = std::max(0, int(std::min({p.x, q.x, r.x}) / kSteps));
  int right = std::min(width - 1, int(std::max({p.x, q.x, r.x}) / kSteps));
  int top = std::max(0, int(std::min({p.y, q.y, r.y}) / kSteps));
  int bottom = std::min(height - 1, int(std::max({p.y, q.y, r.y}) / kSteps));
  for (int y = top; y <= bottom; ++y)
    for (int x = left; x <= right; ++x) {
      Point middle{x * kSteps + kSteps / 2, y * kSteps + kSteps / 2};
      int64_t sideA = Side(q, r, middle), sideB = Side(r, p, middle), sideC = Side(p, q, middle);
      if (sideA < outA || sideB < outB || sideC < outC) continue;
      float partA = float(sideA) * whole, partB = float(sideB) * whole, partC = float(sideC) * whole;
      Vector2 uv = a.uv * partA + b.uv * partB + c.uv * partC;
      Color color = texels(uv) * Multiplied(colorA * partA + colorB * partB + colorC * partC);
      Color& pixel = pixels[size_t(y) * size_t(width) + size_t(x)];
      pixel = pixel * (1 - color.a) + color;
    }
}

auto TexelsOf(const Atlas::Page& page) {
  return [opacities = page.opacities.data()](Vector2 uv) {
    float opacity = Mixture(kPageWidth, kPageHeight, uv,
                            [=](int x, int y) { return float(opacities[y * kPageWidth + x]); }) /
                    255;
    return Color{opacity, opacity, opacity, opacity};
  };
}

auto TexelsOf(const Pixels& picture, bool grey) {
  return [&picture, grey](Vector2 uv) {
    return Mixture(picture.width, picture.height, uv, [&](int x, int y) {
      Color texel = picture.At(x, y);
      return Multiplied(grey ? Grey(texel) : texel);
    });
  };
}

}  // namespace

Pixels PaintPicture(int width, int height, const std::function<void(Painter&)>& draw) {
  Atlas& atlas = Atlas::Current();
  DrawList list;
  atlas.WriteFrame([&] {
    list.Clear();
    Painter painter(list, 1);
    painter.clip = {0, 0, float(width), float(height)};
    draw(painter);
  });

  Canvas canvas{width, height, std::vector<Color>(size_t(width) * size_t(height), Color{0, 0, 0, 0})};
  for (const DrawRun& run : list.runs)
    if (run.texture < 0)
      canvas.Fill(list, run, TexelsOf(atlas.Pages()[size_t(-1 - run.texture)]));
    else if (const Texture* texture = Texture::Find(run.texture); texture && texture->Width() > 0)
      canvas.Fill(list, run, TexelsOf(texture->GetPixels(), run.grey));

  Pixels picture{width, height, {}};
  for (const Color& pixel : canvas.pixels) {
    float whole = std::max(pixel.a, 1e-6f);
    picture.data.push_back(Color{pixel.r / whole, pixel.g / whole, pixel.b / whole, pixel.a});
  }
  return picture;
}

}  // namespace engine
