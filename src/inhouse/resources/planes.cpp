/*
 * Builds flat square meshes in the plane z = 0, with picture coordinates that run from 0 to 1
 * across the square.
 */
#include "inhouse/resources/planes.hpp"

namespace VEXL {

engine::Mesh CreatePlane() {
  return {{{0.5f, 0.5f, 0}, {-0.5f, 0.5f, 0}, {-0.5f, -0.5f, 0}, {0.5f, -0.5f, 0}},
          {{1, 1}, {0, 1}, {0, 0}, {1, 0}},
          {3, 2, 0, 0, 2, 1}};
}

engine::Mesh CreatePlane9() {
  constexpr float kPlaces[] = {-0.5f, -0.2f, 0.2f, 0.5f}, kParts[] = {0, 0.3f, 0.7f, 1};
  engine::Mesh mesh;
  // Row by row from the bottom left: index 6 is column 2 of row 1, so it lies at (0.2, -0.2) with
  // uv (0.7, 0.3).
  for (int i = 0; i < 16; ++i) {
    mesh.vertices.push_back({kPlaces[i % 4], kPlaces[i / 4], 0});
    mesh.uv.push_back({kParts[i % 4], kParts[i / 4]});
  }
  mesh.triangles = {14, 15, 10, 10, 15, 11, 10, 11, 6, 6, 11, 7, 6, 7, 2,  2,  7, 3,
                    1,  0,  5,  5,  0,  4,  5,  4,  9, 9, 4,  8, 9, 8, 13, 13, 8, 12,
                    13, 14, 9,  9,  14, 10, 9,  10, 5, 5, 10, 6, 5, 6, 1,  1,  6, 2};
  return mesh;
}

}  // namespace VEXL
