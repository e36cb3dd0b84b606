#pragma once
#include "ui/cards/catalogue/card_info.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::ui::card {

// A card's attack: green above its basic one, red below.
class FightAmount : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Text> _amount, _extraDice;
  engine::Ref<engine::SceneObject> _parentOfBonusMalusEffect;

  // It writes every change into the card.
  void Build(const std::shared_ptr<CardInfoBase>& card);
  void SetAttackAmount(int32_t newAmount);
  void AddAttackAmount(int32_t change);
  void Refresh();  // after another view of the card has changed it
  engine::Text* AmountField() const { return _amount.get(); }
  engine::SceneObject* FightIcon() const { return Owner(); }

 private:
  void PlayEffect(bool isBonus);

  std::shared_ptr<FightAmountInfo> _fightAmountInfo = std::make_shared<FightAmountInfo>();
  int32_t _previousAmount = 0;  // the basic attack, when the card was built
};

// A pill with a dagger; in a square place, a disc. The marker of extra dice is the caller's.
FightAmount* MakeFightAmount(Parent parent, const Place& place, SealLayers& layers);

}  // namespace zolvek::ui::card
