#pragma once
#include "engine/base/color.hpp"
#include "engine/object/component.hpp"

// Settings for tools that draw an angle or a field of view. The game itself draws neither.
namespace zolvek::extension::runtime::rotator {

class AngleVisualize : public engine::Component {
 public:
  ~AngleVisualize() override;
  engine::Vector3 VectorDirector() const { return _vectorDirector; }
  void SetVectorDirector(engine::Vector3 direction) { _vectorDirector = direction; }

  // ---- set by the scene
  bool _enableVisual = true;
  float _radius = 4, _angle = 90;
  engine::Color _colorFov{1, 0, 0};
  engine::Vector3 _defaultUp, _vectorDirector;
};

struct AngleVisualizeData {
  float Angle = 90, Dispersion = 10, Radius = 150;
  engine::Color ColorHandle{0, 1, 0};
  engine::Vector3 DefaultUp{-90, 0, 0}, VectorDirector;
};

class FOVVisualize : public engine::Component {
 public:
  ~FOVVisualize() override;
  FOVVisualize* GetReference() { return this; }

  // ---- set by the scene
  bool _enableVisual = true;
  float _radius = 4, _angle = 90;
  engine::Color _colorFov{1, 0, 0};
  engine::Vector3 _defaultUp;
};

}  // namespace zolvek::extension::runtime::rotator
