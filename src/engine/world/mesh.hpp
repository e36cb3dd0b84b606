#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/object/component.hpp"

namespace engine {

struct Mesh {
  std::vector<Vector3> vertices;
  std::vector<Vector2> uv;
  std::vector<int32_t> triangles;  // places in the vertices, three by three
  std::string name;
  void Clear() { *this = {}; }
};

// What shows an object in the world.
class Renderer : public Component {
 public:
  ~Renderer() override;
};

class MeshRenderer : public Renderer {
 public:
  std::shared_ptr<Mesh> _mesh;
};

}  // namespace engine
