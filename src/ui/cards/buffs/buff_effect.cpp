/*
 * Plays the passing effects of a buff that lands on a card: a swelling picture with sparks and, on
 * a full card, a floating text. Each play builds new objects under a given parent and keeps a
 * reference to the latest, through which Clear removes them early.
 */
#include "ui/cards/buffs/buff_effect.hpp"

#include "engine/ui/image.hpp"
#include "skin/cards/buff_sparks.hpp"
#include "ui/animation/effects.hpp"
#include "ui/widgets/dmg_animation.hpp"

namespace zolvek::ui::card {

using datas::BuffSettings;

void FxBuffAnimate::Animate() {
  _fxBuff->Animate();
}

static FxBuffAnimate* BuildFxBuff(engine::Parent parent, BuffSettings::BuffType type) {
  animate::Aura aura = animate::MakeAura(parent);
  aura.image->SetSprite(BuffSettings::Shared().GetBuffImage(type));
  // Buff types count from NOTHING at 0 and the sprites from the first real kind, so BONUS, 1,
  // becomes 0. NOTHING would give -1, which is why PlayBuffEffect returns before building it.
  auto* sparks = animate::BuildFrames(aura.timeLine, sprites::BuffSparks(sprites::Buff(int(type) - 1)));
  // As first sibling the sparks are drawn behind the picture.
  sparks->Owner()->SetAsFirstSibling();
  aura.timeLine->At(0, {sparks, [sparks] { sparks->Animate(); }});
  auto* fx = engine::Add<FxBuffAnimate>(aura.timeLine);
  fx->_fxBuff = aura.timeLine;
  return fx;
}

void TinyBuffEffect::PlayBuffEffect(const BuffVisualData& buff) {
  if (buff.BuffType == BuffSettings::BuffType::NOTHING) return;
  // An effect that is still playing is left to finish; only the reference moves on to the new one.
  _instanceBuff = engine::Instantiate(BuildFxBuff, _parentFxBuff.get(), buff.BuffType);
  _instanceBuff->Animate();
}

void TinyBuffEffect::Clear() {
  if (_instanceBuff) _instanceBuff->Clear();
}

void BuffEffect::PlayBuffEffect(const BuffVisualData& buff, engine::SceneObject* parentOfText) {
  TinyBuffEffect::PlayBuffEffect(buff);
  // The base has already handled the picture. A buff without its description can still show that,
  // but has no words to float.
  if (buff.BuffType == BuffSettings::BuffType::NOTHING || !buff.Buff) return;
  if (_text) engine::Destroy(_text->Owner());  // two would be unreadable
  _text = engine::Instantiate(animate::BuildFloatingWords, parentOfText);
  _text->Build(buff.Buff->LittleDescription, BuffSettings::Shared().GetBuffColor(buff.BuffType),
               {buff.Amount});
  _text->Animate();
}

void BuffEffect::Clear() {
  TinyBuffEffect::Clear();
  if (_text) engine::Destroy(_text->Owner());
}

}  // namespace zolvek::ui::card
