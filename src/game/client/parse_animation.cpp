#include "game/client/parse_animation.hpp"

#include <stdexcept>

#include "contracts/match/animations.hpp"
#include "contracts/match/game.hpp"
#include "game/client/game_card_generator.hpp"
#include "networking/agreed/animation_ids.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Game {

using engine::Value;
using engine::ValueTable;

namespace {

using AnyAnimation = std::shared_ptr<GameAnimationData>;
using Extras = FistAttackAnimation::ExtrasDataBase;

struct AnimationReader {
  const ValueTable& table;
  const Game& game;

  template <class T>
  std::shared_ptr<T> Plain() const {
    auto record = std::make_shared<T>();
    ReadPresent(table, {{"time", record->Duration}});
    if constexpr (std::is_base_of_v<CardAnimation, T>) ReadPresent(table, {{"card_id", record->CardId}});
    return record;
  }

  // With the member that its "value" goes to.
  template <class T>
  std::shared_ptr<T> Valued(int32_t T::*value) const {
    auto record = Plain<T>();
    ReadPresent(table, {{"value", (*record).*value}});
    return record;
  }

  // An outcome that clients don't know counts as a draw.
  template <class T>
  std::shared_ptr<T> WithOutcome() const {
    using Outcome = decltype(T::Result);
    auto record = Plain<T>();
    ReadPresent(table, {{"value", record->Result}});
    if (record->Result < Outcome::Victory || record->Result > Outcome::Draw) record->Result = Outcome::Draw;
    return record;
  }

  template <class T>
  AnyAnimation Effect() const {
    auto record = Plain<T>();
    ReadPresent(table, {{"value", record->Value}, {"args", record->EffectId}});
    return record;
  }

  template <class T>
  AnyAnimation Die() const {
    auto record = Plain<T>();
    record->PlayerId = Slot();
    ReadPresent(table, {{"value", record->Value}, {"dice_index", record->DiceIndex}});
    return record;
  }

  template <class T>
  AnyAnimation Item() const {
    auto record = Plain<T>();
    ReadPresent(table, {{"holder_card_id", record->HolderCardId},
                        {"card_item_slot", record->CardItemSlot},
                        {"player_item_id", record->PlayerItemId}});
    return record;
  }

  int32_t Slot() const;
  void ReadExtras(Extras& extras) const;
  AnyAnimation Fist() const;
  AnyAnimation Sword() const;
  AnyAnimation Claws() const;
  AnyAnimation Score() const;
  AnyAnimation FightBegin() const;
  AnyAnimation RoundResult() const;
  AnyAnimation MatchResult() const;
  AnyAnimation OfKind(int32_t id) const;
};

struct UnknownUser : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Of the player whom the record names by an id of the fight server.
int32_t AnimationReader::Slot() const {
  if (table["user_id"].IsNone()) return 0;
  int32_t user = 0;
  ReadStrictly(table, {{"user_id", user}});
  auto player = game.PlayersBySmartfoxUserId.find(user);
  if (player == game.PlayersBySmartfoxUserId.end())
    throw UnknownUser("user " + std::to_string(user) + " isn't in this match");
  return player->second->Id;
}

void AnimationReader::ReadExtras(Extras& extras) const {
  ReadPresent(table, {{"args",
                       {{"bonus", extras.Bonus},
                        {"critic", extras.Critical},
                        {"explosion", extras.Explosion},
                        {"esquive", extras.Dodged},
                        {"absorb", extras.Absorbe}}}});
}

AnyAnimation AnimationReader::Fist() const {
  auto record = Valued(&FistAttackAnimation::Damages);
  if (!table["args"].IsNone()) ReadExtras(record->Extras.emplace(FistAttackAnimation::ExtrasDataBase{}));
  return record;
}

AnyAnimation AnimationReader::Sword() const {
  auto record = Valued(&SwordAttackAnimation::Damage);
  if (table["args"].IsNone()) return record;
  ReadExtras(record->Extras.emplace(SwordAttackAnimation::ExtrasDataSword{}));
  ReadPresent(table["args"].AsTable(), {{"nb", record->Extras->Quantity}});
  return record;
}

AnyAnimation AnimationReader::Claws() const {
  auto record = Plain<UserActivateClawsAnimation>();
  record->FighterId = Slot();
  return record;
}

AnyAnimation AnimationReader::Score() const {
  auto record = Valued(&ScoreAnimation::Score);
  record->PlayerId = Slot();
  return record;
}

AnyAnimation AnimationReader::FightBegin() const {
  auto record = Valued(&FightBeginAnimation::Value);
  record->PlayerId = Slot();
  auto readRow = [](const Value& row, std::vector<int32_t>& faces) {
    if (row.IsList())
      for (const Value& face : row.AsList()) faces.push_back(face.AsInt());
  };
  auto readRows = [&](const Value& rows) {
    readRow(rows.AsTable()["user_dice_res"], record->LocalPlayerDices);
    readRow(rows.AsTable()["opp_dice_res"], record->OpponentPlayerDices);
  };
  ReadPresent(table, {{"args", readRows}});
  return record;
}

AnyAnimation AnimationReader::RoundResult() const {
  auto record = WithOutcome<RoundResultAnimation>();
  record->LocalPlayerId = Slot();
  ReadPresent(table, {{"scoreUser", record->LocalPlayerScore}, {"scoreOpp", record->OpponentPlayerScore}});
  return record;
}

AnyAnimation AnimationReader::MatchResult() const {
  auto record = WithOutcome<MatchResultAnimation>();
  GameCardGenerator cards;
  auto readGains = [&](const Value& gains) {
    auto& rewards = record->Rewards.emplace(MatchResultAnimation::GameRewards{});
    ReadPresent(
        gains.AsTable(),
        {{"cash", rewards.SoftCurrency}, {"xp", rewards.Experience}, {"new_level", rewards.NewLevel}});
  };
  ReadPresent(
      table,
      {{"reward", record->RewardChest},
       {"newELO", record->NewLocalPlayerElo},
       {"isSurvival", record->IsSurvival},
       {"isClanGamePVP", record->IsClanPVP},
       {"isTrainingIA", record->IsTrainingAi},
       {"isDefi", record->IsChallenge},
       {"ptsLigue", record->LocalPlayerLeaguePoints},
       {"goCoffre", record->GoChest},
       {"userAvatar", record->LocalUserAvatar},
       {"userDbID", record->LocalPlayerAccountId},
       {"pseudoUser", record->LocalPlayerNickname},
       {"oppAvatar", record->OpponentUserAvatar},
       {"oppDbID", record->OppponentPlayerAccountId},
       {"pseudoOpp", record->OpponentPlayerNickname},
       {"endReason", record->EndReason},
       {"gains", readGains},
       {"deckUser", [&](const Value& deck) { record->LocalPlayerDeck = cards.DeserializeGameCards(deck); }},
       {"deckOpp",
        [&](const Value& deck) { record->OpponentPlayerDeck = cards.DeserializeGameCards(deck); }}});
  return record;
}

AnyAnimation AnimationReader::OfKind(int32_t id) const {
  // clang-format off
  switch (id) {
    case ANIM_RESULT_ROUND:               return RoundResult();
    case ANIM_RESULT_MATCH:               return MatchResult();
    case ANIM_SCORE:                      return Score();
    case ANIM_CARD_DAMAGE:                return Fist();
    case ANIM_CARD_EFFECT_ACTIVATE:       return Valued(&CardSuccessEffectAnimation::IndexSkill);
    case ANIM_CARD_FORCE_BONUS:           return Valued(&CardStrengthBonusAnimation::Strength);
    case ANIM_CARD_FORCE_CHANGE:          return Valued(&CardStrengthChangeAnimation::Changes);
    case ANIM_CARD_HEAL:                  return Valued(&CardHealAnimation::Heals);
    case ANIM_DICE_SWITCH:                return Die<DiceSwitchAnimation>();
    case ANIM_CARD_REMOVE:                return Plain<CardRemoveAnimation>();
    case ANIM_CARD_DAMAGE_BLOCK:          return Valued(&CardBlockDamageAnimation::Amount);
    case ANIM_DICE_ADD:                   return Die<DiceAddAnimation>();
    case ANIM_DICE_REMOVE:                return Die<DiceRemoveAnimation>();
    case ANIM_CARD_BLOCK:                 return Valued(&CardBlockAnimation::Amount);
    case ANIM_CARD_IN_BENCH:              return Plain<CardInBenchAnimation>();
    case ANIM_CARD_EFFECT_BUFF:           return Effect<CardBuffEffectAnimation>();
    case ANIM_FIGHT_BEGIN:                return FightBegin();
    case ANIM_ALTERATION_ICON_ADD:        return Effect<AlterationAddAnimation>();
    case ANIM_ALTERATION_ICON_SET:        return Effect<AlterationSetAnimation>();
    case ANIM_CARD_ESQUIVE:               return Valued(&CardDodgeAnimation::Value);
    case ANIM_CARD_EFFECT_ACTIVATE_RESET: return Plain<CardEffectActivateResetAnimation>();
    case ANIM_CARD_EFFECT_ACTIVATE_END:   return Valued(&CardEffectActivateEndAnimation::Index);
    case ANIM_CARD_DMG_GRIFFE:            return Sword();
    case ANIM_CARD_EFFECT_MISS:           return Valued(&CardMissEffectAnimation::Index);
    case ANIM_USER_ACTIVE_GRIFFE:         return Claws();
    case ANIM_USER_DICE_PLAYING:          return Plain<WaitBeforeFightBeginAnimation>();
    case ANIM_USER_SET_DICE_STACK:        return Valued(&UserSetDiceStackAnimation::Quantity);
    case ANIM_USER_FINISH_HIM:            return Plain<UserFinishHimAnimation>();
    case ANIM_CARD_ITEM_BEGIN:            return Item<CardItemAnimationBegin>();
    case ANIM_CARD_ITEM_END:              return Item<CardItemAnimationEnd>();
    default:                              return nullptr;
  }
  // clang-format on
}

}  // namespace

AnyAnimation ParseAnimation(const ValueTable& rawAnimationData, const Game& game) {
  int32_t id = 0;
  ReadStrictly(rawAnimationData, {{"id", id}});
  try {
    return AnimationReader{rawAnimationData, game}.OfKind(id);
  } catch (const UnknownUser& error) {
    engine::LogWarning("Animation " + std::to_string(id) + " dropped: " + error.what());
    return nullptr;
  }
}

}  // namespace AshvarKradel::Game
