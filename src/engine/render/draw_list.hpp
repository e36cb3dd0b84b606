#pragma once
#include <vector>

#include "engine/base/color.hpp"
#include "engine/base/math.hpp"

namespace engine {

struct Vertex {
  Vector2 position;  // pixels, Y down
  Color32 color;
  Vector2 uv;
  bool operator==(const Vertex&) const = default;
};

// Quads that follow each other with one texture. Atlas pages have negative numbers, pictures their texture's
// id.
struct DrawRun {
  int texture, firstQuad, quads;
  bool grey = false;  // the picture is shown without its colours
  bool operator==(const DrawRun&) const = default;
};

// One frame. What is masked was cut when it was written, so there is nothing but quads: four corners each,
// clockwise.
struct DrawList {
  std::vector<Vertex> vertices;
  std::vector<DrawRun> runs;
  void Clear() {
    vertices.clear();
    runs.clear();
  }
  bool operator==(const DrawList&) const = default;
};

}  // namespace engine
