#pragma once
#include <unordered_map>
#include <vector>

#include "engine/render/draw_list.hpp"
#include "engine/render/texture.hpp"

namespace engine {

// Draws lists with OpenGL 2 or ES 2, one call for each run. Needs a current context for all its life.
class GlRenderer {
 public:
  GlRenderer();
  ~GlRenderer();
  GlRenderer(const GlRenderer&) = delete;

  bool HasAll(const DrawList& list) const;  // each texture of it, as it is now
  void Draw(const DrawList& list, int width, int height);
  Pixels Read(int width, int height) const;  // what was drawn last, before it is presented
  void Restore();                            // after the device lost everything

 private:
  struct Picture {
    unsigned name = 0;
    int version = 0;
  };
  void Prepare();
  void UploadAtlas();
  unsigned PictureFor(int texture);
  void ForgetDestroyed();
  void SendVertices(const std::vector<Vertex>& vertices);
  void HaveCornersOf(size_t quads);
  void Draw(const DrawRun& run);

  unsigned _program = 0, _vertices = 0, _quads = 0;
  int _toScreen = 0, _white = 0, _grey = 0;
  size_t _quadCount = 0;
  std::vector<unsigned> _pages;
  std::unordered_map<int, Picture> _pictures;
};

}  // namespace engine
