#pragma once
#include "engine/world/mesh.hpp"
#include "extension/curves/zk_curve.hpp"

// Makes a mesh along a curve.
class ZKCurveMesh {
 public:
  virtual ~ZKCurveMesh();
  virtual engine::Mesh& GenerateMesh(const ZKCurveInstance& curve, engine::Mesh& mesh) const = 0;
  virtual engine::Mesh GenerateMesh(const ZKCurveInstance& curve) const = 0;
};

// A stroke without a width: its mesh is empty.
class ZKCurveMeshStroke : public ZKCurveMesh {
 public:
  int precision = 0;
  engine::Mesh& GenerateMesh(const ZKCurveInstance& curve, engine::Mesh& mesh) const override;
  engine::Mesh GenerateMesh(const ZKCurveInstance& curve) const override;
};

class ZKCurveMeshInstance : public engine::Component {
 public:
  // Set in the scene.
  int precision = 0;
  engine::Ref<ZKCurveInstance> curve;
  std::shared_ptr<ZKCurveMesh> meshGenerator;

  ~ZKCurveMeshInstance() override;
  void UpdateMesh() {}
};
