#pragma once
#include <array>
#include <map>

#include "contracts/match/animations.hpp"
#include "game/table/cards/fight_card_lister.hpp"
#include "ui/cards/parts/skill_animate.hpp"

namespace zolvek::ui::fight {

class DicesContentAnimation;
class FightAnimationDamageUpdater;

struct FighterTimeLineInfo {
  engine::Ref<card::CardVisual> PlayerCardVisual;
  int32_t FighterId = 0;
  engine::Ref<DicesContentAnimation> PlayerDices;
  engine::Ref<FightAnimationDamageUpdater> FightAnimation;
};

struct TimeLineInfo {
  FighterTimeLineInfo Player, Enemy;
};

// Shows what happens in a fight, on the two cards, their dice and the benches. Cards are named by their ids
// in the match, players by their slots. What isn't on the table is passed over.
class FightAnimationTimeLine : public engine::Component {
 public:
  using Extras = std::optional<AshvarKradel::Game::FistAttackAnimation::ExtrasDataBase>;
  using SwordExtras = std::optional<AshvarKradel::Game::SwordAttackAnimation::ExtrasDataSword>;
  static constexpr int32_t MAX_VISUAL_SKILL = 3;

  engine::Ref<FightCardLister> _fightCardLister;  // set in the scene

  void Build(const TimeLineInfo& timeLineinfo);
  void Close() { _fighters = {}; }

  // ---- skills and dice
  void SetSuccess(int32_t cardId, int32_t index);
  void SetMiss(int32_t cardId, int32_t index);
  void SetDicesOfSkill(int32_t cardId, int32_t indexSkill);
  // The quantity is the place of the last die to look at; -1: all.
  void SetDicesOfAGivenType(int32_t fighterId, DiceInfo::DiceType type, int32_t quantity);
  void SwitchDice(int32_t playerId, int32_t diceIndex, int32_t valueOfDice);

  // ---- blows, on the card that takes them
  void SetFistAttack(int32_t cardId, int32_t amount, const Extras& extras);
  void SetBlockedAttack(int32_t cardId, int32_t amount);  // it counts as damage all the same
  void SetSwordAttack(int32_t cardId, int32_t amount, const SwordExtras& extras);
  void SetSwordShieldAttack(int32_t cardId) { StrikeShield(OfCard(cardId)); }
  void SetSwordShieldAttackOnPlayer(int32_t playerId) { StrikeShield(OfPlayer(playerId)); }
  void SetHealOnPlayer(int32_t cardId, int32_t healValue);
  static std::string PrepareAdditionalText(const Extras& extras);

  // ---- what changes a card, also one on the bench
  void AddStrenghtToCard(int32_t cardId, int32_t amount);
  void SetStrenghtToCard(int32_t cardId, int32_t amount);
  void AddAlteration(int32_t cardId, const cardRetriever::AlterationInfo& alterationInfo);
  void SetAlteration(int32_t cardId, int32_t amount, int32_t effectId);
  void AddBuff(int32_t cardId, int32_t amount, int32_t effectId);
  void SetCardInBench(int32_t cardId);

 private:
  struct Fighter : FighterTimeLineInfo {
    int32_t lastSkillUsed = -1;
    std::map<DiceInfo::DiceType, size_t> nextDie;  // of each face, for that skill
  };

  // These give null outside a fight.
  Fighter* OfCard(int32_t cardId);
  Fighter* OfPlayer(int32_t fighterId);
  void SetSkillState(int32_t cardId, int32_t index, card::SkillAnimate::SkillAnimateState state);
  void Punch(Fighter& victim, int32_t amount, const Extras& extras);
  void BillSword(Fighter& victim, int32_t amount, const SwordExtras& extras);
  void Swing(Fighter& victim, bool glancesOff);
  void StrikeShield(Fighter* victim);

  std::array<Fighter, 2> _fighters;  // by their sides
  bool _useRightFirst = true;        // blows come from the left and the right in turns
};

}  // namespace zolvek::ui::fight
