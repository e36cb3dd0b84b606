/*
 * Builds and runs one buff's icon: a disc with a sign or a loaded picture, and an amount in the
 * corner. Build ties it to a card and its effect, while Show alone is enough for an icon that just
 * displays a buff. Animate refreshes the amount and texts and pops the disc; RemoveItem shrinks it
 * and then destroys the whole object. A tap asks the card to open or toggle its panel for this
 * buff.
 */
#include "ui/cards/buffs/buff_item.hpp"

#include "engine/controls/button.hpp"
#include "system/images/async_sprite.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/views/card_visual.hpp"

namespace zolvek::ui::card {

static sprites::Buff LookOf(BuffVisualData::Type type) {
  // Types count from NOTHING, looks from the first real kind, hence the -1. NOTHING would fall to
  // -1 and is raised to 0, the same look as BONUS.
  return sprites::Buff(std::max(int(type) - 1, 0));
}

void BuffItem::Build(CardVisual* card, BuffEffect* buffEffect, BuffPointer buffItemInfo) {
  _hasAnimated = false;
  _card = card;
  _buffEffect = buffEffect;
  Owner()->SetLocalAngles({0, 0, 180});  // its row is upside down
  Show(std::move(buffItemInfo));
}

void BuffItem::Show(BuffPointer buff) {
  _buffItemInfo = std::move(buff);
  ShowAmount();
  auto& description = _buffItemInfo->Buff;
  // The effect's own symbol is preferred; without a description or a symbol, the sign of the
  // buff's type is used.
  char32_t sign = description ? skin::card::EffectSymbol(description->Slug) : 0;
  _sign->SetSprite(sign ? sprites::Symbol(sign) : sprites::BuffSign(LookOf(_buffItemInfo->BuffType)));
  // The earlier picture is let go and the sign shown again before a new one is asked for, or an
  // icon that is reused could keep the old buff's picture.
  _sealAsyncImage->Free();
  _sign->Owner()->SetActive(true);
  if (auto* buffs = buffRetriever::BuffInfoRetriever::Instance(); buffs && description)
    buffs->SetAlterationImage(description->ScriptId(), *_sealAsyncImage, "capacites", "png");
  ApplyTextParser();
}

void BuffItem::ApplyTextParser() {
  auto& description = _buffItemInfo->Buff;
  // Without a description there is nothing to fill the amount into, and the parsers keep their
  // text.
  if (!description) return;
  TextVariables amount{_buffItemInfo->Amount};
  if (_littleDescriptionParser)
    _littleDescriptionParser->ChangeDynamicTextWithoutKey(description->LittleDescription, amount);
  if (_bigDescriptionParser)
    _bigDescriptionParser->ChangeDynamicTextWithoutKey(description->BigDescription, amount);
}

void BuffItem::ShowAmount() {
  _disc->SetSprite(sprites::BuffDisc(LookOf(_buffItemInfo->BuffType)));
  _amount->SetText(_buffItemInfo->Amount);
  _amount->SetColor(datas::BuffSettings::Shared().GetBuffColor(_buffItemInfo->BuffType));
  // The amount's background is its parent, so hiding that hides both when there is no number to
  // show.
  _amount->Owner()->Parent()->SetActive(!_buffItemInfo->Amount.empty());
}

void BuffItem::Animate(BuffPointer buffItemInfo) {
  // The sign and the picture aren't refreshed here, so the new data should be of the same buff.
  // Build must have run, since the first call uses the card and its effect.
  _buffItemInfo = std::move(buffItemInfo);
  ShowAmount();
  ApplyTextParser();
  _pop->Animate();
  if (!std::exchange(_hasAnimated, true))
    _buffEffect->PlayBuffEffect(*_buffItemInfo, _card->GenericBuffOnCardParent());
}

void BuffItem::RemoveItem() {
  // The pop and the removal scale the same disc, so the pop is stopped before the shrinking
  // starts.
  _pop->ResetAnimation(false);
  _removal->Animate({this, [this] { engine::Destroy(Owner()); }});
}

void BuffItem::OpenSealDescription() {
  // An icon shown on its own has no card to ask, and one that is shrinking away no longer answers
  // taps.
  if (!_card || _removal->IsAnimating()) return;
  // Asked before the card is switched to this buff. It compares pointers, so two buffs with equal
  // contents still count as different.
  bool isDisplayed = _card->CurrentDisplayedBuff == _buffItemInfo;
  _card->ChangeBuffAcquiredUITo(_buffItemInfo);
  if (isDisplayed)
    _card->ToggleAcquiredSeal();
  else
    _card->ShowAcquiredSeal();
}

static animate::AnimateBase* Scaling(engine::SceneObject* object, float from, float to, float seconds) {
  auto* scaling = engine::Add<animate::scale::AnimateScale>(object);
  scaling->_toAnimate = object;
  scaling->_minScale = {from, from, 1};
  scaling->_maxScale = {to, to, 1};
  scaling->_timeAnimation = seconds;
  return scaling;
}

BuffItem* MakeBuffItem(Parent parent, const Place& place) {
  // Everything is sized from the width. At 100 the sign is 54 wide, the picture 60, and the amount
  // 62, centred at 86 by 86 so that it juts out over the corner.
  float size = place.w, middle = size / 2;
  auto* item = engine::Make<BuffItem>(parent, place, "buff");
  item->_disc = Layer(item, {}, sprites::BuffDisc(sprites::Buff::Bonus));
  item->_disc->SetTakesTaps(true);
  engine::SceneObject* disc = item->_disc->Owner();
  item->_sign = Layer(disc, Around(middle, middle, size * 0.54f));
  item->_sealAsyncImage = MakeAsyncSprite(disc, Around(middle, middle, size * 0.6f));
  // The sign is what shows while the picture loads.
  item->_sealAsyncImage->loadingBackground = item->_sign->Owner();
  item->_amount = Figure(Layer(disc, Around(size * 0.86f, size * 0.86f, size * 0.62f), sprites::BuffAmount()),
                         {4, 0, -4, 0}, size * 0.4f);
  item->_pop = Scaling(disc, 1, 1.45f, 0.3f);
  item->_pop->_ease = ease::ThereAndBack();
  item->_removal = Scaling(disc, 1, 0, 0.22f);
  item->_removal->_ease = ease::In();
  engine::Add<engine::Button>(item)->_clicked.Add(item, &BuffItem::OpenSealDescription);
  return item;
}

}  // namespace zolvek::ui::card
