/*
 * Shows a card's attack and marks how it differs from the basic one. Build points the view into
 * the card itself, so the setters change the card's own data and then the text. The colour
 * compares the amount with the basic attack, and an effect is played over the plate on a change.
 */
#include "ui/cards/parts/fight_amount.hpp"

#include "skin/cards/buff_sparks.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "ui/animation/effects.hpp"

namespace zolvek::ui::card {

static sprites::Buff LookOfChange(bool isBonus) {
  return isBonus ? sprites::Buff::Bonus : sprites::Buff::Malus;
}

void FightAmount::Build(const std::shared_ptr<CardInfoBase>& card) {
  // This pointer shares ownership of the whole card while pointing at a part of it, so the card
  // lives as long as the view uses it. The card must not be null.
  _fightAmountInfo = {card, &card->FightAmountInfo};
  _previousAmount = _fightAmountInfo->BasicAmountAttack;
  if (_extraDice) ShowExtraDice(*_extraDice, _fightAmountInfo->ExtraDiceAmount);
  SetAttackAmount(_fightAmountInfo->AmountAttack);
}

void FightAmount::SetAttackAmount(int32_t newAmount) {
  _fightAmountInfo->AmountAttack = newAmount;
  Refresh();
  // Compared with the basic attack, not with the amount shown last: on a basic 5, going from 7 to
  // 6 still plays the bonus effect.
  if (newAmount != _previousAmount) PlayEffect(newAmount > _previousAmount);
}

// Here the effect follows the change and the colour follows the total. On a basic 5, going from 7
// to 6 plays the malus effect while the number stays in the bonus colour. The sum is made in 64
// bits, so the addition itself can't overflow.
void FightAmount::AddAttackAmount(int32_t change) {
  _fightAmountInfo->AmountAttack = int32_t(int64_t(_fightAmountInfo->AmountAttack) + change);
  Refresh();
  PlayEffect(change >= 1);
}

void FightAmount::Refresh() {
  int32_t amount = _fightAmountInfo->AmountAttack;
  _amount->SetText(std::to_string(amount));
  _amount->SetColor(amount == _previousAmount ? palette::kIvory
                                              : BuffColor(LookOfChange(amount > _previousAmount)));
}

void FightAmount::PlayEffect(bool isBonus) {
  namespace animate = extension::runtime::ui::animate;
  engine::Instantiate(animate::BuildFrames, _parentOfBonusMalusEffect.get(),
                      BuffSparks(LookOfChange(isBonus)), animate::ActionOnEnd::DESTROY)
      ->Animate();
}

FightAmount* MakeFightAmount(Parent parent, const Place& place, SealLayers& layers) {
  float height = place.h;
  engine::SceneObject* plate = layers.Add(parent, place, sprites::Plate)->Owner();
  plate->SetName("attack");
  auto* view = plate->Add<FightAmount>();
  if (place.w > height) {
    Layer(plate, Around(height * 0.58f, height / 2, height * 0.53f), sprites::Symbol(symbol::Attack))
        ->SetColor(palette::kBrass);
    view->_amount = Figure(plate, {height * 0.86f, 0, -height * 0.22f, 0}, height * 0.64f);
  } else {
    view->_amount = Figure(plate, {4, 0, -4, 0}, height * 0.58f);
  }
  // Larger than the plate, 1.8 times its height, so the sparks can spread past its edge.
  view->_parentOfBonusMalusEffect = engine::Group(plate, Around(place.w / 2, height / 2, height * 1.8f));
  return view;
}

}  // namespace zolvek::ui::card
