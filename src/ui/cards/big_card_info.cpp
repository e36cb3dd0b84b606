/*
 * Writes into a card's view data what the zoomed view may show, depending on whose card it is.
 * Experience needs both the request for its slots and the id of a player's copy.
 */
#include "ui/cards/big_card_info.hpp"

#include "ui/cards/catalogue/card_info.hpp"

namespace zolvek::ui::popup::BigCard {

BigCardInfo::~BigCardInfo() = default;

void BigCardInfo::InjectIntoCard(card::CardInfo& cardInfos) const {
  cardInfos.ShouldShowXp = ShouldShowXpSlots && IsCardIdPlayerCardId;
  cardInfos.CanOpenBigDescription = true;
  if (Owner != CardOwner::PLAYER) cardInfos.MakeBare();
}

void DefinedBigCardInfo::InjectIntoCard(card::CardInfo& cardInfos) const {
  // Must come first: for another player's card the base strips dice and seal, and would wipe the
  // values set below. With owner NONE the card stays bare.
  BigCardInfo::InjectIntoCard(cardInfos);
  if (Owner != CardOwner::OTHER_PLAYER) return;
  cardInfos.FightAmountInfo.ExtraDiceAmount = AdditionalDicesCount;
  cardInfos.SealState = Seal;
}

}  // namespace zolvek::ui::popup::BigCard
