/*
 * Replaces the texture coordinates of the owner's cube mesh once, on the first frame, with a fixed
 * table copied in vertex order. The table fits one vertex order only: entries 4, 5, 8 and 9 share
 * the middle cell of the first row, while 6, 7, 10 and 11 share the right one.
 */
#include "extension/runtime/cube_uv_mapping.hpp"

#include <algorithm>

#include "engine/object/scene_object.hpp"
#include "engine/world/mesh.hpp"

// Four corners a face; neighbouring cells stay a little apart.
static constexpr engine::Vector2 kCorners[24] = {
    {0, 0},           {0.333f, 0},      {0, 0.333f},      {0.333f, 0.333f},  //
    {0.334f, 0.333f}, {0.666f, 0.333f}, {1, 0},           {0.667f, 0},       //
    {0.334f, 0},      {0.666f, 0},      {1, 0.333f},      {0.667f, 0.333f},  //
    {0, 0.334f},      {0, 0.666f},      {0.333f, 0.666f}, {0.333f, 0.334f},  //
    {0.334f, 0.334f}, {0.334f, 0.666f}, {0.666f, 0.666f}, {0.666f, 0.334f},  //
    {0.667f, 0.334f}, {0.667f, 0.666f}, {1, 0.666f},      {1, 0.334f},
};

void CubeUvMapping::OnFirstFrame() {
  auto* renderer = Get<engine::MeshRenderer>();
  if (!renderer || !renderer->_mesh) return engine::LogWarning("No cube to map: " + Owner()->Name());
  engine::Mesh& mesh = *renderer->_mesh;
  mesh.uv.assign(mesh.vertices.size(), {});
  // A mesh with fewer than 24 vertices takes the first entries; with more, the rest keep the
  // default from the line above.
  std::copy_n(kCorners, std::min(mesh.uv.size(), std::size(kCorners)), mesh.uv.begin());
}
