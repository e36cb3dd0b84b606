#include "ui/widgets/object_receive_animation.hpp"

#include "engine/base/number_text.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "ui/animation/animate_time_line.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"

namespace zolvek::ui {

void ObjectReceiveAnimation::SetupIcon(std::shared_ptr<engine::Sprite> sprite) {
  _icon->SetSprite(std::move(sprite));
}

void ObjectReceiveAnimation::SetupTarget(engine::SceneObject* target) {
  _animateToTarget->SetTarget(target);
}

void ObjectReceiveAnimation::SetupOrigin(const engine::SceneObject* origin) {
  _animateToTarget->SetOrigin(origin);
}

void ObjectReceiveAnimation::SetupAmount(float amount) {
  _text->SetText(engine::NumberText(amount));
}

void ObjectReceiveAnimation::AddOnAnimationEnd(engine::Callback<> action) {
  _timeLine->SetupTimeLine(std::move(action));
}

void ObjectReceiveAnimation::Build() {
  _current->SetLocalScale({1, 1, 1});
  _current->SetActive(true);
}

void ObjectReceiveAnimation::Animate() {
  _timeLine->Animate();
}

void ObjectReceiveAnimation::Close() {
  _current->SetActive(false);
  _current->SetLocalScale({1, 1, 1});
  _current->SetPosition({0, 0, _current->Position().z});
  _timeLine->ResetAnimation();
}

ObjectReceiveAnimation* BuildObjectReceiveAnimation(engine::Parent parent) {
  namespace animate = extension::runtime::ui::animate;
  auto* view = engine::Make<ObjectReceiveAnimation>(parent, {}, "received");
  engine::Add<engine::CanvasGroup>(view)->SetTakesTaps(false);
  engine::SceneObject* flying = engine::Group(view, {0, 0, 96, 96}, "flying");
  flying->SetActive(false);
  view->_current = flying;
  view->_icon = engine::Make<engine::Image>(flying);
  view->_text = skin::Label(flying, {108, 0, 300, 96}, type::Name);

  auto* flight = engine::Add<animate::translate::AnimateTranslateUIToTarget>(view);
  flight->_toAnimate = flying;
  flight->_goBackToInitialPositionAtEnd = false;
  view->_animateToTarget = flight;
  view->_timeLine = engine::Add<animate::timeline::AnimateTimeLine>(view);
  view->_timeLine->_endAnimationTime = 1;
  view->_timeLine->_resetAtEnd = true;
  view->_timeLine->At(0.4f, flight);
  view->_timeLine->At(0.92f, {view, [flying] { flying->SetActive(false); }});
  return view;
}

}  // namespace zolvek::ui
