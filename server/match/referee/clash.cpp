/*
 * Plays one round between two cards and records it for the clients. Clash runs both openings, then
 * the skills in turn, then both swords, with the attacker ahead at each stage. The steps go
 * through one Arena, whose smallest ones change a card and add the matching record to a shared
 * script, in a sequence that a larger step has begun. Fighters come as copies but refer to their
 * cards, so changes to cards outlast the round, while turned and stolen dice don't.
 */
#include "server/match/referee/clash.hpp"

#include <algorithm>

namespace server::referee {

using engine::ValueTable;

// Milliseconds: a step lasts about as long as its number floats over the card.
static constexpr int32_t kStep = 900, kShortStep = 600, kSwordStep = 1350;
static constexpr int32_t kGuildStrength = 3;
static constexpr int32_t kDodgePercent = 15, kMostDodgePercent = 75;

namespace {

// In all its steps, "own" acts and "foe" is the other one.
class Arena {
 public:
  explicit Arena(Chance& chance) : _chance(chance) {}
  void Open(Fighter& own, Fighter& foe, bool attacks);
  void UseSkill(Fighter& own, Fighter& foe, size_t index);
  void Swing(Fighter& own, Fighter& foe);
  Script script;

 private:
  void UseSeal(Fighter& own, Fighter& foe);
  void UseItem(Fighter& own, Fighter& foe, const Item& item);
  void StealBlackDie(Fighter& own, Fighter& foe);
  void TurnBestDie(Fighter& own);
  void SufferVenom(Fighter& own);
  void Fire(Fighter& own, Fighter& foe, const Skill& skill);
  void Heal(Card& card, int32_t amount);
  void Poison(Fighter& foe, int32_t amount);

  void Punch(Card& victim, int32_t amount);
  void Hit(AshvarKradel::AnimationId blow, Card& victim, int32_t amount, ValueTable extras = {});
  void Strengthen(Card& card, int32_t amount);
  void Alter(Card& card, int32_t effect, int32_t more);
  void SetAlteration(Card& card, int32_t effect, int32_t amount);
  ValueTable& Show(AshvarKradel::AnimationId kind, const Card& card, int32_t value);

  Chance& _chance;
};

// ---- the smallest steps: each changes a card and shows it

ValueTable& Arena::Show(AshvarKradel::AnimationId kind, const Card& card, int32_t value) {
  return script.Add(kind, {{"card_id", card.id}, {"value", value}});
}

void Arena::Alter(Card& card, int32_t effect, int32_t more) {
  card.alterations[effect] += more;
  Show(ANIM_ALTERATION_ICON_ADD, card, more).Set("args", effect);
}

void Arena::SetAlteration(Card& card, int32_t effect, int32_t amount) {
  if (amount)
    card.alterations[effect] = amount;
  else
    card.alterations.erase(effect);
  Show(ANIM_ALTERATION_ICON_SET, card, amount).Set("args", effect);
}

void Arena::Strengthen(Card& card, int32_t amount) {
  // A loss stops at strength zero, and the record names what was really lost: -5 on a strength of
  // 3 shows -3.
  amount = std::max(amount, -card.strength);
  card.strength += amount;
  Show(ANIM_CARD_FORCE_BONUS, card, amount);
}

void Arena::Hit(AshvarKradel::AnimationId blow, Card& victim, int32_t amount, ValueTable extras) {
  // Shield is used up by what it stops: 5 against a shield of 3 adds 2 to damageTaken and leaves
  // no shield.
  int32_t shield = victim.Carried(kShield), stopped = std::min(shield, amount);
  victim.damageTaken += amount - stopped;
  if (stopped) extras.Set("absorb", stopped);
  ValueTable& record = Show(blow, victim, amount - stopped);
  if (extras.Size()) record.Set("args", std::move(extras));
  if (stopped) SetAlteration(victim, kShield, shield - stopped);
}

// Clients count blocked damage as taken, so it is healed in the same breath.
void Arena::Punch(Card& victim, int32_t amount) {
  // Resilience comes before shield and, unlike it, isn't used up: with 2 against 5, Hit gets 3.
  // The other 2 appear only in records and don't touch damageTaken.
  int32_t blocked = std::min(victim.Carried(kResilience), amount);
  Hit(ANIM_CARD_DAMAGE, victim, amount - blocked);
  if (!blocked) return;
  Show(ANIM_CARD_DAMAGE_BLOCK, victim, blocked);
  Show(ANIM_CARD_HEAL, victim, blocked);
}

// ---- the opening

void Arena::Open(Fighter& own, Fighter& foe, bool attacks) {
  if (own.card.Beats(foe.card)) {
    script.BeginSequence(kStep);
    Show(ANIM_CARD_EFFECT_BUFF, own.card, kGuildStrength);
    Strengthen(own.card, kGuildStrength);
  }
  UseSeal(own, foe);
  for (const Item& item : own.card.items)
    if (item.ServesTheAttacker() == attacks) UseItem(own, foe, item);
  // Venom comes after the items, so that a shield just put on can absorb it.
  SufferVenom(own);
}

void Arena::UseSeal(Fighter& own, Fighter& foe) {
  for (int32_t effect : {kStench, kStrength}) {
    int32_t amount = own.card.Carried(effect);
    if (!amount) continue;
    script.BeginSequence(kStep);
    Show(ANIM_CARD_EFFECT_BUFF, own.card, amount).Set("args", effect);
    if (effect == kStench)
      Strengthen(foe.card, -amount);
    else
      Strengthen(own.card, amount);
  }
}

void Arena::UseItem(Fighter& own, Fighter& foe, const Item& item) {
  using enum Item::Kind;
  Script::Keys which = {
      {"holder_card_id", own.card.id}, {"card_item_slot", item.slot}, {"player_item_id", item.id}};
  script.BeginSequence(kShortStep);
  script.Add(ANIM_CARD_ITEM_BEGIN, which);
  script.BeginSequence(kStep);
  if (item.kind == Weapon) Strengthen(own.card, item.Points());
  if (item.kind == Armour || item.kind == Cloak) Alter(own.card, kShield, item.Points());
  if (item.kind == Cloak) StealBlackDie(own, foe);
  if (item.kind == Die)
    for (int32_t i = 0; i < item.Points(); ++i) TurnBestDie(own);
  if (item.kind == Quill && !own.waiting.empty()) {
    script.Add(ANIM_CARD_IN_BENCH, {{"card_id", own.waiting.front()->id}});
    Strengthen(*own.waiting.front(), item.Points());
  }
  script.Add(ANIM_CARD_ITEM_END, which);
}

// For the swords only: the rows stay as they lie.
void Arena::StealBlackDie(Fighter& own, Fighter& foe) {
  // stolenBlack is a running balance: with one black die and a balance of -1, the foe has none
  // left to lose. This keeps the count in Swing from going below zero.
  if (CountBlack(foe.dice) + foe.stolenBlack <= 0) return;
  --foe.stolenBlack;
  ++own.stolenBlack;
  script.Add(ANIM_DICE_REMOVE, {{"user_id", foe.user}, {"value", kBlack}});
  script.Add(ANIM_DICE_ADD, {{"user_id", own.user}, {"value", kBlack}});
}

// Tries each face on each die, starting from the row as it lay, so at most one die changes. Only a
// strictly better worth counts: the first of equals wins, and a row that can't be improved adds no
// record.
void Arena::TurnBestDie(Fighter& own) {
  Dice best = own.dice;
  int32_t turned = -1;
  for (size_t index = 0; index < own.dice.size(); ++index)
    for (int32_t face = 0; face < kFaces; ++face) {
      Dice tried = own.dice;
      tried[index] = face;
      if (own.card.Worth(tried) <= own.card.Worth(best)) continue;
      best = tried;
      turned = int32_t(index);
    }
  if (turned < 0) return;
  own.dice = best;
  script.Add(ANIM_DICE_SWITCH,
             {{"user_id", own.user}, {"value", best[size_t(turned)]}, {"dice_index", turned}});
}

void Arena::SufferVenom(Fighter& own) {
  int32_t venom = own.card.Carried(kVenom);
  if (!venom) return;
  script.BeginSequence(kStep);
  Punch(own.card, venom);
  SetAlteration(own.card, kVenom, 0);
  // Poison gave the same venom to all that waited, so once one has suffered it the others lose
  // theirs, or each would pay again in its own round. Venom from this round's skills comes after
  // both openings and so stays for the next.
  for (Card* card : own.waiting) SetAlteration(*card, kVenom, 0);
}

// ---- skills

void Arena::UseSkill(Fighter& own, Fighter& foe, size_t index) {
  // Clash counts up to the longer list of skills, so the shorter one runs out here.
  if (index >= own.card.skills.size()) return;
  const Skill& skill = own.card.skills[index];
  int32_t firings = skill.Firings(own.dice);
  if (firings == 0) {
    script.BeginSequence(kShortStep);
    Show(ANIM_CARD_EFFECT_MISS, own.card, int32_t(index));
  }
  for (int32_t i = 0; i < firings; ++i) {
    script.BeginSequence(kStep);
    Show(ANIM_CARD_EFFECT_ACTIVATE, own.card, int32_t(index));
    Fire(own, foe, skill);
  }
}

void Arena::Fire(Fighter& own, Fighter& foe, const Skill& skill) {
  switch (skill.effect) {
    case kHunt:
      if (foe.card.race != skill.against) return Punch(foe.card, skill.value);
      Show(ANIM_CARD_EFFECT_BUFF, own.card, skill.value).Set("args", skill.effect);
      return Punch(foe.card, 2 * skill.value);
    case kAssault:
      return Punch(foe.card, skill.value);
    case kCunning:
      return Alter(foe.card, kCunning, skill.value);
    case kHealing:
      return Heal(own.card, skill.value);
    case kVenom:
      return Poison(foe, skill.value);
    default:
      return Alter(own.card, skill.effect, skill.value);
  }
}

// What is left over becomes shield. The healing is named last, so its name is the one that stays in sight.
void Arena::Heal(Card& card, int32_t amount) {
  int32_t healed = std::min(amount, card.damageTaken);
  card.damageTaken -= healed;
  card.healing += healed;
  if (healed) Show(ANIM_CARD_HEAL, card, healed);
  if (amount == healed) return;
  Alter(card, kShield, amount - healed);
  Show(ANIM_CARD_EFFECT_BUFF, card, amount - healed).Set("args", kHealing);
}

// Nobody knows yet which card will fight next, so all that wait carry it.
void Arena::Poison(Fighter& foe, int32_t amount) {
  // With no card left to carry it, venom strikes the fighter at once.
  if (foe.waiting.empty()) Punch(foe.card, amount);
  for (Card* card : foe.waiting) Alter(*card, kVenom, amount);
}

// ---- swords

void Arena::Swing(Fighter& own, Fighter& foe) {
  script.BeginSequence(kSwordStep);
  // Rage needs a wound that hasn't been healed. The defender swings second, so the attacker's
  // sword may be what wakes it.
  if (int32_t rage = own.card.damageTaken ? own.card.Carried(kRage) : 0) {
    Show(ANIM_CARD_EFFECT_BUFF, own.card, rage).Set("args", kRage);
    Show(ANIM_CARD_FORCE_CHANGE, own.card, own.card.strength += rage);
  }
  int32_t black = CountBlack(own.dice) + own.stolenBlack;
  if (black) script.Add(ANIM_USER_ACTIVE_GRIFFE, {{"user_id", own.user}});
  int32_t added = SwordBonus(black);

  // Two points of dodge give 30 in 100, five or more give 75. The number is drawn even without
  // dodge, so each swing takes exactly one from the match's chance; skipping it would shift the
  // later numbers of a seed.
  if (_chance.Below(100) < std::min(kDodgePercent * foe.card.Carried(kDodge), kMostDodgePercent)) {
    script.Add(ANIM_CARD_ESQUIVE, {{"card_id", foe.card.id}});
    // An amount of 0 leaves the shield untouched, and returning here also spares the swinger the
    // thorns.
    return Hit(ANIM_CARD_DMG_GRIFFE, foe.card, 0, {{"esquive", true}, {"nb", added}});
  }
  // Strength 4 with 2 from black dice, 1 assault and 3 cunning gives a bonus of 0 and a blow of 4.
  // Cunning is read from the own card because Fire lays it on the card it weakens. The blow goes
  // straight to Hit, so resilience doesn't lessen it.
  int32_t bonus = added + own.card.Carried(kAssault) - own.card.Carried(kCunning);
  ValueTable extras;
  if (added) extras.Set("nb", added);
  if (bonus) extras.Set("bonus", bonus);
  if (IsCritical(black)) extras.Set("critic", true);
  Hit(ANIM_CARD_DMG_GRIFFE, foe.card, std::max(0, own.card.strength + bonus), std::move(extras));

  // Thorns answer a blow that wasn't dodged, even one that the shield stopped whole.
  if (!foe.card.Carried(kThorns)) return;
  script.BeginSequence(kStep);
  Punch(own.card, foe.card.Carried(kThorns));
}

}  // namespace

Script Clash(Fighter attacker, Fighter defender, Chance& chance) {
  Arena arena(chance);
  // The order counts because strength stops at zero: a stench of 5 takes a defender of strength 3
  // to 0, and its guild bonus then lifts it to 3. The other way round it would end at 1.
  arena.Open(attacker, defender, true);
  arena.Open(defender, attacker, false);
  for (size_t i = 0; i < std::max(attacker.card.skills.size(), defender.card.skills.size()); ++i) {
    arena.UseSkill(attacker, defender, i);
    arena.UseSkill(defender, attacker, i);
  }
  arena.Swing(attacker, defender);
  arena.Swing(defender, attacker);
  // What the other has taken counts as dealt, after healing and whatever its source, so venom and
  // thorns are included.
  attacker.card.damageDealt = defender.card.damageTaken;
  defender.card.damageDealt = attacker.card.damageTaken;
  return std::move(arena.script);
}

}  // namespace server::referee
