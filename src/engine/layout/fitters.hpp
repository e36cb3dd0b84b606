#pragma once
#include "engine/object/component.hpp"

namespace engine {

// Makes an object as large as its text or layout would like it to be.
class ContentSizeFitter : public Component {
 public:
  ~ContentSizeFitter() override;
  // ---- set by the scene
  bool _width = false, _height = true;

  void OnLayout() override;
};

// Covers an object's parent, and keeps the object's own proportions.
class AspectRatioFitter : public Component {
 public:
  ~AspectRatioFitter() override;
  void SetRatio(float widthToHeight) { Change(_ratio, widthToHeight); }

  void OnLayout() override;

 private:
  float _ratio = 1;
};

}  // namespace engine
