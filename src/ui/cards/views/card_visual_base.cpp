/*
 * Carries a tap on a card to its two callbacks, and gives a card view its scaling body. A template
 * calls AddCardBody first and lays everything out in the object that it returns.
 */
#include "ui/cards/views/card_visual_base.hpp"

#include "ui/animation/kinds/animate_rect_ui.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/scale_to_fit.hpp"

namespace zolvek::ui::card {

FightAmount* CardVisualBase::FightAmount() const {
  return _fightAmount.get();
}

animate::AnimateParentChangeRectTransform* CardVisualBase::MoveParentAnimate() const {
  return _moveParentAnimate.get();
}

// The flag tells which id is sent: the player's card id where there is one, else the card's own
// Id.
void CardVisualBase::ClicOnCard() {
  bool isPlayerCard = !PlayerCardId().empty();
  std::string id = isPlayerCard ? PlayerCardId() : Id();  // the callback may build this view anew
  _clicOnCard(id, isPlayerCard);
  _afterClickOnCardAction();
}

engine::SceneObject* AddCardBody(CardVisualBase* view, engine::Vector2 size) {
  ScaleToFit* fit = AddScaleToFit(view, size);
  view->_aspectRatioFitter = fit;
  view->_moveParentAnimate = engine::Add<animate::AnimateParentChangeRectTransform>(view);
  view->_moveParentAnimate->_toMove = view->Owner();
  return engine::Group(fit->_content.get(), {}, "body");
}

}  // namespace zolvek::ui::card
