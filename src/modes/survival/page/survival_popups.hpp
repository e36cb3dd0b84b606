#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/shared/booster_picture.hpp"

// What opens over the survival tab.
namespace zolvek::ui::survival {

// The rules.
class SurvivalMenuTutorial : public BaseCanvas {
 public:
  void OpenTuto();
};

// A booster of the trail, large.
class BoosterZoom : public BaseCanvas {
 public:
  // set in the scene
  BoosterWindow _window;
  engine::Callback<int32_t /*boosterId*/> _openBoosterOverview;

  void ShowBoosterWithId(int32_t id);
  void Hide() { Close(); }
  void ShowBoosterOverview();

 private:
  int32_t _boosterId = 0;
};

SurvivalMenuTutorial* MakeSurvivalRules(engine::Parent page);
BoosterZoom* MakeBoosterZoom(engine::Parent page);

}  // namespace zolvek::ui::survival
