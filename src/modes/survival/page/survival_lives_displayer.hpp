#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"

namespace zolvek::ui::survival {

// One heart.
class SurvivalLive : public engine::Component {
 public:
  engine::Ref<engine::Image> _image;  // set in the template

  void Build(bool isAlive, bool animateDeath);
};

class SurvivalLivesDisplayer : public engine::Component {
 public:
  bool Animate = false;  // the last one that was lost breaks when they are built

  void Build(int32_t remainingLives, int32_t maxLives, bool hasLostLife);
  void MoveToParent(engine::SceneObject* parent) { Owner()->StretchInto(parent); }
};

SurvivalLivesDisplayer* MakeSurvivalLives(engine::Parent parent);

}  // namespace zolvek::ui::survival
