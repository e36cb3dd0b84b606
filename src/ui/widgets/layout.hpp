#pragma once
#include "engine/names.hpp"
#include "engine/object/scene_object.hpp"
#include "extension/curves/ranges.hpp"

// Each keeps one rectangle sized or placed where the engine's own layouts don't. The scene sets their
// members.
namespace zolvek::extension::runtime::ui::layout {

// As wide or as high as its parent, within limits.
class FixedParentSize : public engine::Component {
 public:
  enum class Priority { HORIZONTAL = 1, VERTICAL = 2 };
  engine::Ref<engine::SceneObject> _toChange, _parent;
  Priority _priority = Priority::HORIZONTAL;
  float _offsetWidth = 5, _offsetHeight = 5;
  range::FloatRange _minMaxWidth{100, 230}, _minMaxHeight{100, 230};
  bool _keepAspectRatio = true;
  bool _clampWhenApplyHomotetie = false;  // the other side doesn't outgrow the parent either

  void OnLayout() override;

 private:
  engine::Vector2 _current;
};

class FixedSize : public engine::Component {
 public:
  enum class Priority { BOTH = 0, HORIZONTAL = 1, VERTICAL = 2 };
  engine::Ref<engine::SceneObject> _toChange;  // empty: its own
  float _width = 200, _height = 200;
  Priority _priority = Priority::BOTH;
  bool _keepAspectRatio = true;

  void OnCreate() override;
  void OnLayout() override;

 private:
  engine::Vector2 _current;
};

// Follows a part of its parent's size. Without both rectangles it takes its own and its own parent.
class ParentFollower : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> _toChange, _parent;

  void OnCreate() override;
  void OnLayout() override;

 private:
  virtual void Follow() = 0;
};

class FixedWidthParentPercent : public ParentFollower {
 public:
  float _widthPercent = 0;

  void Setup(engine::SceneObject* parent) { _parent = parent; }
  void ApplyResizing() { OnLayout(); }

 private:
  void Follow() override;
};

class FixedPositionXParentPercent : public ParentFollower {
 public:
  float _xOffSet = 0;

 private:
  void Follow() override;
};

class FixedPositionYParentPercent : public ParentFollower {
 public:
  float _yOffSet = 0;

 private:
  void Follow() override;
};

// The more letters, the higher.
class ChangeHeightFromTextContent : public engine::Component {
 public:
  engine::Ref<engine::Text> _text;
  engine::Ref<engine::SceneObject> _toScale;
  range::FloatProgressRange _minMaxHeight{30, 400}, _minMaxLetter{0, 1000};

  void UpdateSizeFromContent();
};

}  // namespace zolvek::extension::runtime::ui::layout
