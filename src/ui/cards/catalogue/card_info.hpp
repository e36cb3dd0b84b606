#pragma once
#include <map>

#include "data/player/seal_stock.hpp"
#include "engine/routine/event.hpp"
#include "ui/cards/catalogue/equipped_item.hpp"
#include "ui/cards/dice_info.hpp"

// What card views are built from. Ids are the digits of the game data's; a card that is nobody's copy has an
// empty player card id.
namespace zolvek::ui::cardRetriever {

enum class AgregatType { GUILD = 0, CLASS = 1, RACE = 2 };

struct AgregatInfos {
  AgregatType Type = AgregatType::GUILD;
  int32_t Id = 0;
  bool operator==(const AgregatInfos&) const = default;
};
int32_t IdOfAgregat(const std::vector<AgregatInfos>& agregats, AgregatType type);  // 0 when there is none

// An effect that lies on a card: its seal's, or one of a fight.
struct AlterationInfo {
  int32_t Id = 0;  // of the capacity script
  int32_t Value = 0;
  int32_t Version = 0;  // of its icon
  std::string LittleDescription, BigDescription;
  bool NegativeValusIsBonus = false;
  std::string Slug;
};

}  // namespace zolvek::ui::cardRetriever

namespace zolvek::ui::card {

using AshvarKradel::SealState;

struct FightAmountInfo {
  int32_t AmountAttack = 0;
  int32_t BasicAmountAttack = 0;  // without bonus or malus
  int32_t ExtraDiceAmount = 0;
};

// One skill line.
struct SkillContentInfo {
  bool IsShown = false;
  std::string Dices;  // "[ROUGE][BLEU]"
  int32_t Value = 0;
  std::vector<fight::DiceInfo::DiceType> DicesType;
  std::string LittleDescription, BigDescription;  // the effect's name, and what it does
};

// What every card view needs.
struct CardInfoBase {
  virtual ~CardInfoBase();
  std::string Id, PlayerCardId;
  int32_t Level = 0;
  int32_t Version = 0;  // of its picture
  AshvarKradel::SealState SealState = AshvarKradel::SealState::BASIC;
  std::vector<cardRetriever::AgregatInfos> Agregats;
  card::FightAmountInfo FightAmountInfo;
  engine::Callback<> ActionOnClick;  // of a small view
};

// What a full card view shows. The view writes back which of its panels are open.
struct CardInfo : CardInfoBase {
  std::string CardName;
  bool ShowAcquiredSeal = false;
  int32_t Xp = 0;
  bool ShouldShowXp = false;
  std::vector<SkillContentInfo> Skills;
  std::map<int32_t, cardRetriever::AlterationInfo> Alterations;  // by their ids
  std::vector<cardRetriever::EquippedItem> Items;
  bool ShowBigDescription = false, CanOpenBigDescription = false;

  void MakeBare();  // without extra dice, seal, alterations and items
};

struct TinyCardInfo {
  std::string Id, PlayerCardId;
  int32_t FightAmount = 0, ExtraDices = 0;
  AshvarKradel::SealState SealState = AshvarKradel::SealState::BASIC;
  std::vector<cardRetriever::AgregatInfos> Agregats;
};

struct CardProfilInfo {
  std::string CardId;
  int32_t Level = 0;
  bool IsNew = false, IsOwned = false;
  int32_t NumberOfExtraDice = 0;
  std::vector<cardRetriever::AgregatInfos> Agregats;
};

struct CardCollectionInfo : CardProfilInfo {
  bool IsInDeck = false;
};

struct CardLeagueInfo {
  std::string CardId;
  bool IsCardLocked = false, IsCardOwned = false;
  int32_t Version = 0;

  bool operator==(const CardLeagueInfo&) const = default;
};

}  // namespace zolvek::ui::card
