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

// Keeps an object's proportions.
class AspectRatioFitter : public Component {
 public:
  enum class Mode { HeightFollowsWidth, WidthFollowsHeight, FitInParent, CoverParent };

  ~AspectRatioFitter() override;
  void SetMode(Mode mode) { Change(_mode, mode); }
  float Ratio() const { return _ratio; }
  void SetRatio(float widthToHeight) { Change(_ratio, widthToHeight); }

  void OnLayout() override;

 private:
  Mode _mode = Mode::HeightFollowsWidth;
  float _ratio = 1;
};

}  // namespace engine
