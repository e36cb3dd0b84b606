/*
 * Counts the damage of both fighting cards and shows which has less. A blow or a healing sets the
 * new damage, starts the number counting towards it and raises OnChanged, on which the comparison
 * redraws the sign and decides between the rule and the bills. Since that listener reads both
 * counters and both bills, all of them must be linked before a counter is built or changed, and a
 * bill must get its terms before its counter moves.
 */
#include "game/table/clash/damage_counters.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"
#include "skin/cards/effect_number.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/type.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/widgets/dmg_animation.hpp"

namespace zolvek::ui::fight {

using engine::Align;
using engine::Font;

void FightAnimationDamageUpdater::Build(const std::string& name) {
  _name->SetText(name);
  _bill->Build(name);
  _winnerRim->Show(false);
  _currentDamage = 0;
  _damageAmount->ResetAnimation(false);
  _damageAmount->SetupValues(0, 0);
  // This comes last, when the damage is 0 and the bill is hidden, so that the comparison reads the
  // fresh state.
  OnChanged();
}

void FightAnimationDamageUpdater::CountTo(int64_t damage) {
  // A blow during the count goes on from the number on screen: at 6 on the way from 0 to 10, a
  // further 5 counts from 6 to 15 without a jump to 10.
  int shown = _damageAmount->IsAnimating() ? _damageAmount->GetCurrent() : _currentDamage;
  // Callers add in 64 bits, so a sum beyond the 32-bit range arrives whole and stops at the limit
  // instead of wrapping round.
  _currentDamage = int32_t(std::clamp<int64_t>(damage, INT32_MIN, INT32_MAX));
  _damageAmount->SetupValues(shown, _currentDamage);
  _damageAmount->Animate();
  SpringUp(_damageAmount->_text.get(), 1.5f);
  // The comparison uses the damage just stored, so the sign can turn while the number is still
  // counting.
  OnChanged();
}

// Numbers of one moment stand side by side, from the card towards its sheet.
void FightAnimationDamageUpdater::Float(skin::Effect effect, const std::string& text,
                                        engine::SceneObject* parent) {
  constexpr float kApart = 270;
  // The exchange stores this frame and gives back that of the last number; the -1 at the start
  // matches no frame.
  bool isSameMoment = std::exchange(_floatingFrame, engine::Now().frame) == int64_t(engine::Now().frame);
  _floatingInFrame = isSameMoment ? _floatingInFrame + 1 : 0;
  auto* number = engine::Instantiate(card::animate::BuildFloatingNumber, parent, effect);
  // Three numbers in one frame stand at 0, 270 and 540 for the player, and at 0, -270 and -540 for
  // the enemy.
  number->Owner()->SetAnchoredPosition({float(_floatingInFrame) * (_isPlayer ? kApart : -kApart), 0});
  number->Build(text);
  number->Animate();
}

void FightAnimationDamageUpdater::Attack(int32_t amount, const std::string& additionalText,
                                         engine::SceneObject* parent) {
  CountTo(int64_t(_currentDamage) + amount);
  Float(skin::Effect::Damage, std::to_string(amount) + additionalText, parent);
}

// Healing takes away no more than the damage there is. With 5 damage and a heal of 8, the bill
// gets -5 and the counter goes to 0, while the floating number still says 8.
bool FightAnimationDamageUpdater::Heal(int32_t amount, engine::SceneObject* parent) {
  if (_currentDamage < 1) return false;
  int32_t healed = std::min(amount, _currentDamage);
  // The bill goes first, because CountTo sets off the comparison, which looks at whether a bill is
  // up.
  _bill->Add(DamageBill::Term::Healing, -int64_t(healed));
  CountTo(int64_t(_currentDamage) - healed);
  Float(skin::Effect::Healing, std::to_string(amount), parent);
  return true;
}

void FightAnimationUpdater::Compare() {
  int32_t own = _playerDamage->Damage(), other = _enemyDamage->Damage();
  // The player's counter is on the left, so 4 against 7 reads "<".
  _sign->SetText(own < other ? "<" : own > other ? ">" : "=");
  // The rule lies in the same strip of the screen as the bills, so one visible bill is enough to
  // hide it.
  _rule->Owner()->SetActive(!_playerDamage->_bill->Owner()->IsActive() &&
                            !_enemyDamage->_bill->Owner()->IsActive());
}

static void WinnerRim(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, 44, palette::kBrass.WithAlpha(0.22f), palette::kBrassLow.WithAlpha(0.1f));
  painter.Outline(r, 44, 5, palette::kBrass, palette::kBrassLow);
}

// Its number stands at the inner end, near the other one's.
static FightAnimationDamageUpdater* MakeDamageCounter(engine::Parent row, bool isPlayer) {
  auto* counter = engine::Add<FightAnimationDamageUpdater>(
      skin::Surface(row, {isPlayer ? 0.f : 616.f, 0, 400, 0}, look::DiceTray));
  counter->_isPlayer = isPlayer;
  counter->_winnerRim = MakeFader(counter);
  skin::Surface(counter->_winnerRim.get(), {}, WinnerRim);
  // The enemy's side mirrors the player's within the width of 400: the name moves from 32 to 400 -
  // 32 - 220 = 148, the number from 256 to 400 - 256 - 130 = 14.
  float x = isPlayer ? 32 : 148;
  Align align = isPlayer ? Align::Left : Align::Right;
  counter->_name = skin::Label(counter, {x, 16, 220, 44}, type::Amount, {}, align);
  counter->_name->SetSmallest(0.7f);
  counter->_name->SetPlain(true);
  if (isPlayer) counter->_name->SetColor(palette::kBrass);
  skin::Label(counter, {x, 60, 220, 38}, type::Caption, {"_FIGHT_DAMAGE_TAKEN", "Dégâts subis"}, align);

  engine::Text* number = skin::Label(counter, {isPlayer ? 256.f : 14.f, 0, 130, 0},
                                     {Font::Black, 80, palette::kErrorText}, {}, Align::Center);
  number->SetSmallest(0.5f);
  number->Owner()->SetName(isPlayer ? "own damage" : "enemy damage");
  counter->_damageAmount = engine::Add<card::animate::AnimateTextAmount>(number);
  counter->_damageAmount->_text = number;
  counter->_damageAmount->_timeAnimation = 0.3f;
  counter->_damageAmount->_ease = ease::Out();
  return counter;
}

FightAnimationUpdater* MakeDamageCounters(engine::Parent screen) {
  auto* both = engine::Make<FightAnimationUpdater>(screen, {32, 690, 1016, 116, engine::Middle});
  both->_playerDamage = MakeDamageCounter(both, true);
  both->_enemyDamage = MakeDamageCounter(both, false);
  // The counters end at 400 and begin again at 616, and the sign is centred in that gap.
  both->_sign = skin::Label(both, {408, 0, 200, 0}, {Font::Black, 96, palette::kMist}, {}, Align::Center);
  both->_sign->SetPlain(true);
  both->_rule = skin::Paragraph(screen, {90, 1706, 900, 140, engine::Bottom}, type::PanelText,
                                {"_FIGHT_RULE",
                                 "La carte qui subit le moins de dégâts gagne la manche. À manches égales, "
                                 "le total des dégâts décide."});
  both->_rule->SetAlign(Align::Center);
  both->_playerDamage->_bill = MakeDamageBill(screen, {32, 1688, 1016, 96, engine::Bottom}, "own bill");
  both->_playerDamage->_bill->_title->Get<engine::Text>()->SetColor(palette::kBrass);
  both->_enemyDamage->_bill = MakeDamageBill(screen, {32, 1796, 1016, 96, engine::Bottom}, "enemy bill");
  // Each bill reads the other's amounts for its columns, so the link is needed both ways before
  // any term is added.
  both->_playerDamage->_bill->_other = both->_enemyDamage->_bill;
  both->_enemyDamage->_bill->_other = both->_playerDamage->_bill;
  for (Side side : {Side::Player, Side::Enemy})
    both->Of(side)->OnChanged.Add(both, &FightAnimationUpdater::Compare);
  return both;
}

}  // namespace zolvek::ui::fight
