#include "engine/render/paint_picture.hpp"

#include <algorithm>
#include <cmath>

#include "engine/render/atlas.hpp"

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
float Opacity(const uint8_t* texels, float u, float v) {
  float x = u * kPageWidth - 0.5f, y = v * kPageHeight - 0.5f;
  int left = std::clamp(int(x), 0, kPageWidth - 2), top = std::clamp(int(y), 0, kPageHeight - 2);
  float right = std::clamp(x - float(left), 0.f, 1.f), below = std::clamp(y - float(top), 0.f, 1.f);
  const uint8_t *upper = texels + top * kPageWidth + left, *lower = upper + kPageWidth;
  float above = float(upper[0]) * (1 - right) + float(upper[1]) * right;
  float under = float(lower[0]) * (1 - right) + float(lower[1]) * right;
  return (above * (1 - below) + under * below) / 255;
}

struct Canvas {
  int width, height;
  std::vector<Color> pixels;  // their colours are multiplied by their opacity

  void Fill(const Vertex& a, Vertex b, Vertex c, const uint8_t* texels);
};

void Canvas::Fill(const Vertex& a, Vertex b, Vertex c, const uint8_t* texels) {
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
      Color color = colorA * partA + colorB * partB + colorC * partC;
      float alpha = color.a * Opacity(texels, uv.x, uv.y);
      Color& pixel = pixels[size_t(y) * size_t(width) + size_t(x)];
      pixel = pixel * (1 - alpha) + Color{color.r * alpha, color.g * alpha, color.b * alpha, alpha};
    }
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
  for (const DrawRun& run : list.runs) {
    if (run.texture >= 0) continue;
    const uint8_t* texels = atlas.Pages()[size_t(-1 - run.texture)].opacities.data();
    for (int quad = run.firstQuad; quad < run.firstQuad + run.quads; ++quad) {
      const Vertex* corners = &list.vertices[size_t(quad) * 4];
      canvas.Fill(corners[0], corners[1], corners[2], texels);
      canvas.Fill(corners[0], corners[2], corners[3], texels);
    }
  }

  Pixels picture{width, height, {}};
  for (const Color& pixel : canvas.pixels) {
    float whole = std::max(pixel.a, 1e-6f);
    picture.data.push_back(Color{pixel.r / whole, pixel.g / whole, pixel.b / whole, pixel.a});
  }
  return picture;
}

}  // namespace engine
