#pragma once
#include "ui/cards/catalogue/card_info.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateParentChangeRectTransform;
}

namespace zolvek::ui::card {

namespace animate = extension::runtime::ui::animate;
class CardPicture;
class FightAmount;

// What all views of one card share. A view fits into whatever rectangle it is given.
class CardVisualBase : public engine::Component {
 public:
  using ClicOnCardAction = engine::Callback<const std::string& /*id*/, bool /*isPlayerCard*/>;

  // set in the template
  engine::Ref<engine::Component> _aspectRatioFitter;
  engine::Ref<animate::AnimateParentChangeRectTransform> _moveParentAnimate;
  engine::Ref<CardPicture> _picture;
  engine::Ref<card::FightAmount> _fightAmount;
  SealLayers _sealLayers;

  virtual void Build(std::shared_ptr<CardInfoBase> card) { _cardInfoBase = std::move(card); }
  const std::string& Id() const { return _cardInfoBase->Id; }
  const std::string& PlayerCardId() const { return _cardInfoBase->PlayerCardId; }
  card::FightAmount* FightAmount() const;

  void SetupEvent(ClicOnCardAction clicOnCard) { _clicOnCard = std::move(clicOnCard); }
  void SetupAfterClickOnCardAction(engine::Callback<> action) { _afterClickOnCardAction = std::move(action); }
  virtual void ClicOnCard();

  void MoveToParent(engine::SceneObject* parent) { Owner()->StretchInto(parent); }
  animate::AnimateParentChangeRectTransform* MoveParentAnimate() const;
  void DisableAspectRatioFitter() { _aspectRatioFitter->SetEnabled(false); }
  void EnableAspectRatioFitter() { _aspectRatioFitter->SetEnabled(true); }

 protected:
  std::shared_ptr<CardInfoBase> _cardInfoBase = std::make_shared<CardInfoBase>();
  engine::Callback<> _afterClickOnCardAction;

 private:
  ClicOnCardAction _clicOnCard;
};

// For templates: lets the view fit and move, and gives the object of that size in which it is laid out.
engine::SceneObject* AddCardBody(CardVisualBase* view, engine::Vector2 size);

}  // namespace zolvek::ui::card
