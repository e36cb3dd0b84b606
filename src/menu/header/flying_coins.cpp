#include "menu/header/flying_coins.hpp"

#include "contracts/menu/scenes.hpp"
#include "engine/ui/text.hpp"
#include "menu/header/header_page_ui_controller.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/add_screen.hpp"
#include "ui/widgets/object_receive_animation.hpp"

namespace zolvek::controller {

using namespace ui::controller;

void FlyingCoinsController::AddLinks() {
  system::Get<system::MessageHub>()->Subscribe<AnimateSoftToTargetMessage>(
      this, &FlyingCoinsController::AnimateSoftToTargetFromMessage);
}

void FlyingCoinsController::AnimateSoftToTargetFromMessage(const AnimateSoftToTargetMessage& message) {
  View().Open();
  engine::SceneObject* counter = system::Get<HeaderPageUIController>()->View()._softCurrency->_icon.get();
  auto* flight = engine::Instantiate(ui::BuildObjectReceiveAnimation, View()._canvasSceneObject.get());
  flight->SetupIcon(sprites::Coin());
  flight->SetupAmount(float(message.Content.Amount));
  const engine::SceneObject* origin = message.Content.Origin ? message.Content.Origin.get() : counter;
  flight->_current->SetPosition(origin->Position());  // a coin keeps its size, whatever it comes from
  flight->_text->SetEdge(palette::kBrassDeepest, 4);  // it may start on paper
  flight->SetupTarget(counter);
  flight->AddOnAnimationEnd({this, [this, flight] { PropagateAnimationEnd(flight); }});
  flight->Build();
  flight->Animate();
}

void FlyingCoinsController::PropagateAnimationEnd(ui::ObjectReceiveAnimation* flight) {
  engine::Destroy(flight->Owner());
  system::Get<system::MessageHub>()->Publish(
      AnimationEndMessage{utils::animation::AnimationIdentifierConstants::SOFT_ANIMATION_TRANSLATION});
}

void BuildFlyingCoinsScene(engine::SceneBuilder& scene) {
  ui::AddScreen<FlyingCoinsController>(scene, FlyingCoinsScene());
}

}  // namespace zolvek::controller
