/*
 * Plays the single events of a fight on the two fighting cards, their dice and their damage
 * counters. A method turns the card or player id of the event into a fighter, or looks the card up
 * in the lister when benched cards count too, and an id that leads to no card changes nothing.
 * Blows go to the bill first and then to the counter, whose change makes the comparison look at
 * the bills. Build must come before the events, and the player's fighter stands first, the enemy's
 * second.
 */
#include "game/table/clash/fight_animation_time_line.hpp"

#include "engine/base/log.hpp"
#include "engine/base/number_text.hpp"
#include "engine/base/random.hpp"
#include "game/table/clash/damage_counters.hpp"
#include "game/table/dice/dice_rows.hpp"
#include "system/text/server_key.hpp"
#include "ui/animation/animate_time_line.hpp"
#include "ui/animation/effects.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/buffs/buff_list.hpp"
#include "ui/cards/parts/fight_amount.hpp"
#include "ui/cards/parts/skill_content.hpp"

namespace zolvek::ui::fight {

using card::BuffVisualData;
using SkillState = card::SkillAnimate::SkillAnimateState;
using TimeLine = FightAnimationTimeLine;

void TimeLine::Build(const TimeLineInfo& timeLineinfo) {
  // Both fighters are made anew, so what was noted about dice used by skills is gone as well.
  _fighters = {Fighter{timeLineinfo.Player}, Fighter{timeLineinfo.Enemy}};
}

// Only the two fighting cards are found here; a card on the bench gives null, which AddAlteration
// relies on to tell the two apart.
TimeLine::Fighter* TimeLine::OfCard(int32_t cardId) {
  for (Fighter& one : _fighters)
    if (one.PlayerCardVisual && one.PlayerCardVisual->PlayerCardId() == std::to_string(cardId)) return &one;
  return nullptr;
}

TimeLine::Fighter* TimeLine::OfPlayer(int32_t fighterId) {
  // Whatever is not the player's id counts as the enemy's: with the player as 7, both 9 and 12
  // lead to the second fighter.
  Fighter& one = _fighters[fighterId == _fighters[0].FighterId ? 0 : 1];
  return one.PlayerCardVisual ? &one : nullptr;
}

// ---- skills and dice

// The first skill stands in the last line. No such skill: no such line.
static int LineOfSkill(int32_t index) {
  return index >= 0 && index < TimeLine::MAX_VISUAL_SKILL ? TimeLine::MAX_VISUAL_SKILL - 1 - index : -1;
}

// A skill is shown twice, on the card and in its description, and both must change together. The
// line is checked first because it is used to fetch them.
void TimeLine::SetSkillState(int32_t cardId, int32_t index, SkillState state) {
  Fighter* own = OfCard(cardId);
  int line = LineOfSkill(index);
  if (!own || line < 0) return;
  own->PlayerCardVisual->GetSkill(line)->SkillAnimate()->Animate(state);
  own->PlayerCardVisual->GetDescriptionSkill(line)->SkillAnimate()->Animate(state);
}

void TimeLine::SetSuccess(int32_t cardId, int32_t index) {
  SetSkillState(cardId, index, SkillState::SUCCESS);
}

void TimeLine::SetMiss(int32_t cardId, int32_t index) {
  SetSkillState(cardId, index, SkillState::MISS);
}

// A skill that fires again takes the dice after those that it has used.
void TimeLine::SetDicesOfSkill(int32_t cardId, int32_t indexSkill) {
  Fighter* own = OfCard(cardId);
  if (!own || LineOfSkill(indexSkill) < 0) return;
  // Another skill starts again from the first die, and so does the earlier one if it comes back
  // after that.
  if (std::exchange(own->lastSkillUsed, indexSkill) != indexSkill) own->nextDie.clear();
  auto& dice = own->PlayerDices->Dices();
  for (DiceInfo::DiceType face :
       own->PlayerCardVisual->GetSkill(LineOfSkill(indexSkill))->Skill().DicesType) {
    // Each face has its own place in the row. For a skill that needs A twice and a row of A B A A,
    // the first firing flashes dice 0 and 2; the second flashes die 3 and then finds no more.
    size_t& next = own->nextDie[face];
    while (next < dice.size() && dice[next]->DiceInfo()->Dice != face) ++next;
    // Stepping past the flashed die keeps it from being taken again by the same skill.
    if (next < dice.size()) dice[next++]->Flash();
  }
}

void TimeLine::SetDicesOfAGivenType(int32_t fighterId, DiceInfo::DiceType type, int32_t quantity) {
  Fighter* own = OfPlayer(fighterId);
  if (!own) return;
  for (auto& die : own->PlayerDices->Dices()) {
    if (die->DiceInfo()->Dice == type) die->Flash();
    if (quantity-- == 0) break;
  }
}

void TimeLine::SwitchDice(int32_t playerId, int32_t diceIndex, int32_t valueOfDice) {
  Fighter* own = OfPlayer(playerId);
  if (!own) return;
  auto& dice = own->PlayerDices->Dices();
  // As size_t a negative index becomes huge, so this one comparison catches both ends.
  if (size_t(diceIndex) >= dice.size())
    return engine::LogError("WRONG INDEX: " + std::to_string(diceIndex) +
                            ", lenght: " + std::to_string(dice.size()));
  dice[size_t(diceIndex)]->RollOnceAndSetValue(EncodeServerDicesToEnum(valueOfDice));
}

// ---- blows

std::string TimeLine::PrepareAdditionalText(const Extras& extras) {
  if (!extras) return {};
  std::string text;
  // Each piece gets a line of its own under the amount: a blow of 5 with a bonus of 2 that is
  // critical reads 5, then (+2), then the word for critical in brackets.
  auto add = [&](const std::string& piece) { text += "\n (" + piece + ")"; };
  // A negative bonus brings its own sign, so only the plus has to be added.
  if (extras->Bonus) add((extras->Bonus > 0 ? "+" : "") + std::to_string(extras->Bonus));
  if (extras->Critical) add(ServerKey{"_DMG_CRITIC", "Critic"}.GetTextFromKey());
  if (extras->Explosion) add(ServerKey{"_DMG_EXPLOSION", "Explode!"}.GetTextFromKey());
  if (extras->Dodged) add(ServerKey{"_ESQUIVE", "Dodge!"}.GetTextFromKey());
  if (extras->Absorbe) {
    std::string absorbed = ServerKey{"_ABSORB", "Absorb!"}.GetTextFromKey();
    // A text without the placeholder stays as it is; the 3 is the length of "{X}".
    if (size_t at = absorbed.find("{X}"); at != std::string::npos)
      absorbed.replace(at, 3, std::to_string(extras->Absorbe));
    add(absorbed);
  }
  return text;
}

static void PlayBlow(engine::SceneObject* where, const sprites::Frames& frames) {
  engine::Instantiate(card::animate::BuildBlow, where, frames)->Animate();
}

// Words that still float over the card would be read as the blow's.
static void ShowDamage(const FighterTimeLineInfo& victim, int32_t amount, const TimeLine::Extras& extras) {
  card::CardVisual& card = *victim.PlayerCardVisual;
  card.BuffEffect()->Clear();
  victim.FightAnimation->Attack(amount, TimeLine::PrepareAdditionalText(extras),
                                card.AttackAmountParentPosition());
}

// The bill is left to the callers, which must fill it before they come here, because the damage
// shown at the end sets off the comparison.
void TimeLine::Punch(Fighter& victim, int32_t amount, const Extras& extras) {
  card::CardVisual& card = *victim.PlayerCardVisual;
  PlayBlow(card.AttackFistRightPosition(), sprites::Punch());
  system::sounds::Play(SoundsType::PUNCH_MUSIC);
  card.GetHit(engine::random::Value() < 0.5f, &victim != &_fighters[0]);
  ShowDamage(victim, amount, extras);
}

void TimeLine::SetFistAttack(int32_t cardId, int32_t amount, const Extras& extras) {
  Fighter* victim = OfCard(cardId);
  if (!victim) return;
  int64_t stopped = extras ? extras->Absorbe : 0;
  // The amount is what got through, so the skill's full force is that plus what the shield took.
  // With 3 through and 2 absorbed, skills gets +5 and shield -2, which makes the 3 that the
  // counter adds.
  victim->FightAnimation->_bill->Add(DamageBill::Term::Skills, amount + stopped);
  victim->FightAnimation->_bill->Add(DamageBill::Term::Shield, -stopped);
  Punch(*victim, amount, extras);
}

void TimeLine::SetBlockedAttack(int32_t cardId, int32_t amount) {
  Fighter* victim = OfCard(cardId);
  if (!victim) return;
  victim->FightAnimation->_bill->Add(DamageBill::Term::Skills, amount);
  Punch(*victim, amount, Extras::value_type{.Absorbe = amount});
}

void TimeLine::Swing(Fighter& victim, bool glancesOff) {
  // Each blow comes from the other side than the last one. Both fighters and glancing blows share
  // this turn.
  bool fromLeft = std::exchange(_useRightFirst, !_useRightFirst);
  auto from = fromLeft ? sprites::From::Left : sprites::From::Right;
  card::CardVisual& card = *victim.PlayerCardVisual;
  PlayBlow(fromLeft ? card.AttackSwordParentLeftPosition() : card.AttackSwordParentRightPosition(),
           glancesOff ? sprites::ShieldBlow(from) : sprites::SwordBlow(from));
  card.GetHit(fromLeft, true);
}

// What the striker's strength and dice don't account for is put down to effects, so the bill always adds up.
void TimeLine::BillSword(Fighter& victim, int32_t amount, const SwordExtras& extras) {
  using enum DamageBill::Term;
  // The striker is whichever fighter is not the victim. Without a card its strength counts as 0,
  // and that share falls to the remainder below.
  auto& striker = _fighters[&victim == &_fighters[0] ? 1 : 0].PlayerCardVisual;
  int64_t strength = striker ? striker->CardInfo()->FightAmountInfo.AmountAttack : 0;
  int64_t dice = extras ? extras->Quantity : 0, stopped = extras ? extras->Absorbe : 0;
  DamageBill& bill = *victim.FightAnimation->_bill;
  bill.Add(Strength, strength);
  bill.Add(BlackDice, dice);
  // With strength 4, dice 2, 5 through and 3 absorbed, effects gets 5 + 3 - 4 - 2 = 2, and 4 + 2 +
  // 2 - 3 is 5 again. If the same blow is dodged with nothing through or absorbed, dodge gets -6
  // and the sum is 0.
  bill.Add(extras && extras->Dodged ? Dodge : Effects, amount + stopped - strength - dice);
  bill.Add(Shield, -stopped);
}

void TimeLine::SetSwordAttack(int32_t cardId, int32_t amount, const SwordExtras& extras) {
  Fighter* victim = OfCard(cardId);
  if (!victim) return;
  Swing(*victim, false);
  system::sounds::Play(SoundsType::SWORD_SLICE_MUSIC);
  // This must precede ShowDamage, so that the bill is already up when the counter's change is
  // compared.
  BillSword(*victim, amount, extras);
  ShowDamage(*victim, amount, extras);
}

// Null is allowed, so the result of a search can be passed straight in. The blow is only shown:
// neither counter nor bill changes.
void TimeLine::StrikeShield(Fighter* victim) {
  if (victim) Swing(*victim, true);
}

void TimeLine::SetHealOnPlayer(int32_t cardId, int32_t healValue) {
  Fighter* own = OfCard(cardId);
  if (!own) return;
  card::CardVisual& card = *own->PlayerCardVisual;
  // A card without damage has nothing to heal, and then the effect on the card is left out too.
  if (own->FightAnimation->Heal(healValue, card.AttackAmountParentPosition()))
    card.BuffEffect()->PlayBuffEffect(BuffVisualData(BuffVisualData::Type::HEAL, std::to_string(healValue)),
                                      card.GenericBuffOnCardParent());
}

// ---- what changes a card

static std::vector<card::FightAmount*> AttacksOf(const FightCardLister& lister, int32_t cardId) {
  std::string id = std::to_string(cardId);
  // Each card has a large and a tiny form that must show the same strength. Only the large one is
  // checked, so an id in the lister has to have both.
  if (!lister.GetCardById(id)) return {};
  return {lister.GetCardById(id)->FightAmount(), lister.GetTinyCardById(id)->FightAmount()};
}

void TimeLine::AddStrenghtToCard(int32_t cardId, int32_t amount) {
  for (card::FightAmount* attack : AttacksOf(*_fightCardLister, cardId)) {
    attack->AddAttackAmount(amount);
    SpringUp(attack, 1.5f);
  }
}

// This replaces the strength where AddStrenghtToCard adds to it: for a card at 5, an amount of 3
// gives 3 here and 8 there.
void TimeLine::SetStrenghtToCard(int32_t cardId, int32_t amount) {
  for (card::FightAmount* attack : AttacksOf(*_fightCardLister, cardId)) {
    attack->SetAttackAmount(amount);
    SpringUp(attack, 1.5f);
  }
}

static void ShowAlteration(card::BuffList& buffs, int32_t effectId, int64_t amount) {
  // The buff must already be in the list; both callers look for it before they come here.
  card::BuffPointer buff = buffs.GetBuffById(effectId);
  // The new amount is written before the animation starts, since the animation is handed this same
  // buff.
  buff->Amount = std::to_string(amount);
  // An alteration that comes down to 0, such as 2 followed by -2, leaves the card.
  if (amount)
    buffs.GetBuffItemById(effectId)->Animate(buff);
  else
    buffs.RemoveBuffWithAnimation(*buff);
}

void TimeLine::AddAlteration(int32_t cardId, const cardRetriever::AlterationInfo& alterationInfo) {
  auto* card = _fightCardLister->GetCardById(std::to_string(cardId));
  if (!card) return;
  card::BuffList& buffs = *card->BuffList();
  auto added = std::make_shared<BuffVisualData>(alterationInfo);
  bool isBenched = !OfCard(cardId);
  // A benched card also plays the effect on its tiny form, and a buff that is new to it enters the
  // list without animation.
  if (isBenched)
    _fightCardLister->GetTinyCardById(card->PlayerCardId())->TinyBuffEffect()->PlayBuffEffect(*added);
  // An effect already on the card is added up instead of listed twice: 3 shown and 2 more gives 5.
  // An amount that is no number counts as 0.
  if (auto shown = buffs.GetBuffById(alterationInfo.Id))
    ShowAlteration(buffs, alterationInfo.Id,
                   int64_t(engine::ParseInt(shown->Amount).value_or(0)) + alterationInfo.Value);
  else if (isBenched)
    buffs.AddBuffWithoutAnimating(added);
  else
    buffs.AddBuffAndAnimate(added);
}

void TimeLine::SetAlteration(int32_t cardId, int32_t amount, int32_t effectId) {
  auto* card = _fightCardLister->GetCardById(std::to_string(cardId));
  // Unlike AddAlteration, this only changes a buff that the card already has; it doesn't create
  // one.
  if (!card || !card->BuffList()->GetBuffById(effectId))
    return engine::LogWarning("ALTERATION ITEM " + std::to_string(effectId) + " DOSEN'T EXIST !!");
  ShowAlteration(*card->BuffList(), effectId, amount);
}

// A bonus that no effect gives is named by the server's texts.
void TimeLine::AddBuff(int32_t cardId, int32_t amount, int32_t effectId) {
  // This is for fighting cards only and just plays words over the card; its list of buffs stays as
  // it is.
  Fighter* own = OfCard(cardId);
  if (!own) return;
  auto effect = buffRetriever::BuffInfoRetriever::Instance()->GetAlteration(effectId, amount);
  buffRetriever::BuffInfo words{.LittleDescription =
                                    effect ? effect->LittleDescription
                                           : ServerKey{"_FIGHT_BONUS", "+{0}"}.GetTextFromKey()};
  own->PlayerCardVisual->BuffEffect()->PlayBuffEffect({BuffVisualData::Type::BONUS, amount, words},
                                                      own->PlayerCardVisual->GenericBuffOnCardParent());
}

void TimeLine::SetCardInBench(int32_t cardId) {
  // The lister is asked because OfCard knows only the two cards in the fight.
  if (auto* tiny = _fightCardLister->GetTinyCardById(std::to_string(cardId)))
    tiny->TinyBuffEffect()->PlayBuffEffect(BuffVisualData(BuffVisualData::Type::HEAL));
}

}  // namespace zolvek::ui::fight
