#pragma once
#include <vector>

#include "engine/ui/graphic.hpp"

// What greying and its way back have in common. A destroyed one gives the colours back first.
class GreySnapshots : public engine::Component {
 public:
  void TakeSnapShot(engine::Graphic* target);  // and greys it
  void Reset();
  void OnDestroy() override { Reset(); }

 protected:
  struct TargetSnapshot {
    engine::Ref<engine::Graphic> target;
    bool wasGrey;
  };
  std::vector<TargetSnapshot> _snapshots;  // empty while nothing is greyed
};

// Greys the graphics that the scene lists.
class GreyScaler : public GreySnapshots {
 public:
  std::vector<engine::Ref<engine::Graphic>> _targets;  // set by the scene
  void SetGrey();
};

// Greys everything on its object and below, inactive objects too. Texts keep their colours.
class GreyScalerObject : public GreySnapshots {
 public:
  void SetGrey();
};

// Keeps the graphics of its object out of that.
class GrayScaleIgnore : public engine::Component {
 public:
  ~GrayScaleIgnore() override;
};
