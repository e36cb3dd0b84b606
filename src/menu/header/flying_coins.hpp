#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui {
class ObjectReceiveAnimation;
namespace controller {
struct AnimateSoftToTargetMessage;
}
}  // namespace zolvek::ui

namespace zolvek::controller {

// Coins on their way to the header. They have a scene of their own, to fly over popups too.
class FlyingCoinsController : public ui::controller::UIController<FlyingCoinsController> {
 private:
  void AddLinks() override;
  void AnimateSoftToTargetFromMessage(const ui::controller::AnimateSoftToTargetMessage& message);
  void PropagateAnimationEnd(ui::ObjectReceiveAnimation* flight);
};

void BuildFlyingCoinsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
