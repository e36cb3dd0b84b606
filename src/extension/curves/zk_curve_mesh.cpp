/*
 * Clears the mesh it is given, or starts from a new one.
 */
#include "extension/curves/zk_curve_mesh.hpp"

ZKCurveMesh::~ZKCurveMesh() = default;
ZKCurveMeshInstance::~ZKCurveMeshInstance() = default;

engine::Mesh& ZKCurveMeshStroke::GenerateMesh(const ZKCurveInstance&, engine::Mesh& mesh) const {
  mesh.Clear();
  return mesh;
}

engine::Mesh ZKCurveMeshStroke::GenerateMesh(const ZKCurveInstance& curve) const {
  engine::Mesh mesh;
  // The call returns a reference to the local mesh, so the result is a copy.
  return GenerateMesh(curve, mesh);
}
