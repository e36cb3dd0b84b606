#include "system/screens/popups/double_tap_guard.hpp"

#include "engine/object/engine.hpp"
#include "engine/ui/canvas_group.hpp"

namespace zolvek::ui::popup {
namespace {

struct DoubleTapGuard : engine::Component {
  void OnEnable() override { StartRoutine(KeepTapsAway()); }

  engine::Routine KeepTapsAway() {
    Get<engine::CanvasGroup>()->SetTakesTaps(false);
    co_await engine::RealSeconds(0.25);
    Get<engine::CanvasGroup>()->SetTakesTaps(true);
  }
};

}  // namespace

void GuardAgainstDoubleTap(engine::SceneObject* button) {
  button->Add<engine::CanvasGroup>();
  button->Add<DoubleTapGuard>();
}

}  // namespace zolvek::ui::popup
