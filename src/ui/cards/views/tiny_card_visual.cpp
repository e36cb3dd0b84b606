/*
 * Builds the bench form of a card, drawn at 100 x 140, and fills it with seal, attack and picture.
 * Its button runs the after-click callback directly, because ClicOnCard does nothing in this view.
 */
#include "ui/cards/views/tiny_card_visual.hpp"

#include "engine/controls/button.hpp"
#include "ui/cards/buffs/buff_effect.hpp"
#include "ui/cards/parts/card_picture.hpp"
#include "ui/cards/parts/fight_amount.hpp"

namespace zolvek::ui::card {

void TinyCardVisual::Build(std::shared_ptr<CardInfoBase> tinyCard) {
  CardVisualBase::Build(tinyCard);
  _sealLayers.Wear(tinyCard->SealState);
  _fightAmount->Build(tinyCard);
  // This replaces a callback that was set earlier, so one of your own has to be set after Build.
  SetupAfterClickOnCardAction(tinyCard->ActionOnClick);
  _picture->Show("shibi_bg", *tinyCard);
}

TinyBuffEffect* TinyCardVisual::TinyBuffEffect() const {
  return _tinyBuffEffect.get();
}

TinyCardVisual* MakeBenchCard(Parent parent, const Place& place) {
  auto* card = engine::Make<TinyCardVisual>(parent, place, "bench card");
  engine::SceneObject* body = AddCardBody(card, {100, 140});
  // The ground takes the taps for the button, which sits on the view itself.
  card->_sealLayers.Add(body, {}, sprites::SmallGround)->SetTakesTaps(true);
  card->_picture = MakeCardPicture(body, {3, 3, -3, -3});
  card->_sealLayers.Add(body, {}, sprites::SmallFrame);
  card->_fightAmount = MakeFightAmount(body, Around(50, 131, 46), card->_sealLayers);
  card->_fightAmount->_extraDice = MakeExtraDice(body, {30, 6, 64, 30});
  card->_tinyBuffEffect = body->Add<TinyBuffEffect>();
  card->_tinyBuffEffect->_parentFxBuff = engine::Group(body, Around(50, 64, 130));
  engine::Add<engine::Button>(card)->_clicked.Add(card, &TinyCardVisual::OnButton);
  return card;
}

}  // namespace zolvek::ui::card
