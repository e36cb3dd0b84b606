/*
 * Defines the records that describe a round, as a tree of plain structs under GameAnimationData.
 * Code that plays or logs them holds them as GameAnimations, a list of shared pointers to the
 * base, and has to find the actual type to reach the fields. Several kinds have the same fields
 * and differ by type alone, so merging them would lose their meaning. The text for logs starts in
 * ToString, which calls the Details of the actual kind.
 */
#pragma once
#include <optional>

#include "contracts/match/game_card.hpp"

// All that can happen in a round, one record for each kind. A card is named by its GameCard::Id, a player by
// the slot.
namespace AshvarKradel::Game {

struct GameAnimationData {
  // Being virtual, it also makes the type polymorphic, without which typeid in TypeName would give
  // the base's name for every record.
  virtual ~GameAnimationData();
  int32_t Duration = 0;  // in milliseconds

  std::string TypeName() const;
  std::string ToString() const;

 protected:
  // A kind with something to tell overrides this. The empty default makes ToString leave out the
  // second line.
  virtual std::string Details() const { return {}; }
};

struct CardAnimation : GameAnimationData {
  int32_t CardId = 0;
};

// ---- the beginning and the end

struct WaitBeforeFightBeginAnimation : GameAnimationData {};

struct FightBeginAnimation : GameAnimationData {
  int32_t PlayerId = 0, Value = 0;
  std::vector<int32_t> LocalPlayerDices, OpponentPlayerDices;
};

struct RoundResultAnimation : GameAnimationData {
  // Has the same values as GameResult below but is a type of its own: this one is about a round,
  // the other about the match.
  enum class RoundResult { Victory = 0, Defeat = 1, Draw = 2 };
  int32_t LocalPlayerId = 0;
  int32_t LocalPlayerScore = 0, OpponentPlayerScore = 0;
  RoundResult Result = RoundResult::Victory;
};

struct ScoreAnimation : GameAnimationData {
  int32_t PlayerId = 0, Score = 0;
};

struct CardRemoveAnimation : CardAnimation {};
struct UserFinishHimAnimation : CardAnimation {};

struct MatchResultAnimation : GameAnimationData {
  enum class GameResult { Victory = 0, Defeat = 1, Draw = 2 };
  struct GameRewards {
    int32_t SoftCurrency = 0, Experience = 0;
    int32_t NewLevel = 0;  // below 1: none
  };

  GameResult Result = GameResult::Victory;
  std::string EndReason;
  // No value means that no rewards came, which differs from rewards of 0.
  std::optional<GameRewards> Rewards;
  bool RewardChest = false, GoChest = false;
  int32_t NewLocalPlayerElo = 0;
  int32_t LocalPlayerLeaguePoints = 0;  // won or lost
  bool IsSurvival = false, IsClanPVP = false, IsTrainingAi = false, IsChallenge = false;
  int32_t LocalPlayerAccountId = 0, OppponentPlayerAccountId = 0;
  std::string LocalPlayerNickname, OpponentPlayerNickname;
  std::string LocalUserAvatar, OpponentUserAvatar;
  GameCards LocalPlayerDeck, OpponentPlayerDeck;
};

// ---- blows: the card is the one that is struck

struct FistAttackAnimation : CardAnimation {
  struct ExtrasDataBase {
    int32_t Bonus = 0;
    bool Critical = false, Explosion = false, Dodged = false;
    int32_t Absorbe = 0;
  };
  int32_t Damages = 0;
  // Without a value the blow has no extras at all; a value with every field at its default is a
  // different state.
  std::optional<ExtrasDataBase> Extras;
  std::string Details() const override;
};

struct SwordAttackAnimation : CardAnimation {
  // Can be read wherever an ExtrasDataBase is expected, but copying it into one drops Quantity.
  struct ExtrasDataSword : FistAttackAnimation::ExtrasDataBase {
    int32_t Quantity = 0;  // added by black dice
  };
  // Fists call theirs Damages. The two fields are unrelated, so code that handles both blows must
  // read each through its own type.
  int32_t Damage = 0;
  std::optional<ExtrasDataSword> Extras;
  std::string Details() const override;
};

struct CardBlockDamageAnimation : CardAnimation {
  int32_t Amount = 0;
};

struct CardBlockAnimation : CardAnimation {
  int32_t Amount = 0;
};

struct CardDodgeAnimation : CardAnimation {
  int32_t Value = 0;
};

struct CardHealAnimation : CardAnimation {
  int32_t Heals = 0;
  std::string Details() const override;
};

// ---- skills, by their place on the card

struct CardSuccessEffectAnimation : CardAnimation {
  int32_t IndexSkill = 0;
};

struct CardMissEffectAnimation : CardAnimation {
  // The same kind of place that CardSuccessEffectAnimation calls IndexSkill.
  int32_t Index = 0;
};

struct CardEffectActivateEndAnimation : CardAnimation {
  int32_t Index = 0;
};

struct CardEffectActivateResetAnimation : CardAnimation {};

// ---- what changes a card

struct CardStrengthBonusAnimation : CardAnimation {
  // On a card of strength 5, a 3 here leads to 8, while a 3 in CardStrengthChangeAnimation leads
  // to 3.
  int32_t Strength = 0;  // is added
};

struct CardStrengthChangeAnimation : CardAnimation {
  int32_t Changes = 0;  // is the new strength
};

struct CardInBenchAnimation : CardAnimation {};

struct CardBuffEffectAnimation : CardAnimation {
  int32_t Value = 0, EffectId = 0;
};

struct AlterationAnimation : CardAnimation {
  int32_t Value = 0, EffectId = 0;
  // Adding and setting share this text, such as "12 wins 2 of effect 7" for card 12, so in a log
  // only the type's name tells them apart.
  std::string Details() const override;
};
struct AlterationAddAnimation : AlterationAnimation {};
struct AlterationSetAnimation : AlterationAnimation {};  // 0 removes it

// ---- dice

struct DiceAnimation : GameAnimationData {
  int32_t PlayerId = 0;
  int32_t Value = 0;  // the face
  int32_t DiceIndex = 0;
};
// These three add no fields: what happens to the die is told by the type, so a handler for
// DiceAnimation alone can't know it.
struct DiceSwitchAnimation : DiceAnimation {};
struct DiceAddAnimation : DiceAnimation {};
struct DiceRemoveAnimation : DiceAnimation {};

struct UserActivateClawsAnimation : GameAnimationData {
  int32_t FighterId = 0;
};

struct UserSetDiceStackAnimation : GameAnimationData {
  // Unlike the dice records, this one names no player.
  int32_t Quantity = 0;
};

// ---- items

struct CardItemAnimation : GameAnimationData {
  int32_t HolderCardId = 0, CardItemSlot = 0, PlayerItemId = 0;
  // Gives PlayerItemId alone; the holder and the slot don't appear in the text.
  std::string Details() const override;
};
// Begin and end are separate records, each with its own Duration and its own copy of the item's
// fields.
struct CardItemAnimationBegin : CardItemAnimation {};
struct CardItemAnimationEnd : CardItemAnimation {};

using GameAnimations = std::vector<std::shared_ptr<GameAnimationData>>;

}  // namespace AshvarKradel::Game
