#pragma once
#include "ui/cards/catalogue/card_info.hpp"

namespace AshvarKradel::item {
struct ItemSlotSchema;
}

namespace zolvek::ui::cardRetriever {

enum class CardTypes { NORMAL = 0, EX = 1, SV = 2, EV = 3 };

// One row of the catalogue: a card of the game, joined with its texts and with what the player owns of it.
struct CardInfos {
  std::string CardName;
  std::string CardId;
  std::string PlayerCardId;  // empty when it isn't owned
  int32_t GroupId = 0;       // the levels of one card share it
  int32_t Level = 0, Xp = 0;
  int32_t Version = 0;  // of its picture
  AshvarKradel::SealState SealState = AshvarKradel::SealState::BASIC;
  bool ShowAcquiredSeal = false;
  bool IsEx = false, IsCardNew = false, IsCardInDeck = false, IsCardOwned = false, IsCardLocked = false;
  int32_t NumberOfExtraDice = 0;
  std::vector<AgregatInfos> Agregats;  // race, class, guild
  int32_t BasicAmountAttack = 0, AmountAttack = 0;
  std::vector<card::SkillContentInfo> Skills;
  bool ShowBigDescription = false, CanOpenBigDescription = false;
  std::map<int32_t, AlterationInfo> Alterations;  // by their ids
  int32_t MaximumDamageAtOneTimeForTrophy = 0, NumberOfKillsForTrophy = 0, TotalDamageForTrophy = 0;
  std::vector<EquippedItem> Items;

  bool ContainsAgregat(const std::vector<AgregatInfos>& agregats) const;  // all of them
  CardTypes ReturnType() const;

  // These mark the item too.
  void EquipItem(const ItemPointer& item, const AshvarKradel::item::ItemSlotSchema& slotSchema);
  void UnequipItem(const ItemPointer& item);
  int32_t GetItemSlot(const ItemPointer& item) const;  // -1 when it is in none
  bool HasItemInSlot(const AshvarKradel::item::ItemSlotSchema& itemSlotSchema) const;
};

using CardRow = std::shared_ptr<CardInfos>;
using CardRows = std::vector<CardRow>;

}  // namespace zolvek::ui::cardRetriever
