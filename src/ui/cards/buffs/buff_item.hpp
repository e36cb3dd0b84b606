#pragma once
#include "engine/names.hpp"
#include "system/names.hpp"
#include "ui/cards/buffs/buff_effect.hpp"

namespace zolvek::ui::card {

class CardVisual;

// The icon of one buff on a card, with its amount.
class BuffItem : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Text> _amount;
  engine::Ref<engine::Image> _disc, _sign;  // the sign stands in until the icon has come
  engine::Ref<AsyncSprite> _sealAsyncImage;
  engine::Ref<animate::AnimateBase> _pop, _removal;
  engine::Ref<TextParser> _littleDescriptionParser, _bigDescriptionParser;  // optional

  void Build(CardVisual* card, BuffEffect* buffEffect, BuffPointer buffItemInfo);
  void Animate(BuffPointer buffItemInfo);  // the card's effect plays only the first time
  void ApplyTextParser();
  void RemoveItem();  // it shrinks away and is destroyed
  void OpenSealDescription();
  const BuffPointer& GetBuffData() const { return _buffItemInfo; }

  void Show(BuffPointer buff);  // on its own, as in a card's acquired panel

 private:
  void ShowAmount();

  engine::Ref<CardVisual> _card;
  engine::Ref<BuffEffect> _buffEffect;
  BuffPointer _buffItemInfo;
  bool _hasAnimated = false;
};

BuffItem* MakeBuffItem(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::card
