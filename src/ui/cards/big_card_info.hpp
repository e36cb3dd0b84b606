#pragma once
#include <memory>
#include <string>

#include "data/player/seal_stock.hpp"

namespace zolvek::ui::card {
struct CardInfo;
}

namespace zolvek::ui::popup::BigCard {

enum class CardOwner { NONE = 0, PLAYER = 1, OTHER_PLAYER = 2 };

// Which card to show zoomed. One that isn't the player's is shown without what their own copy wears.
struct BigCardInfo {
  std::string CardId;
  bool IsCardIdPlayerCardId = false;
  CardOwner Owner = CardOwner::PLAYER;
  bool ShouldShowXpSlots = false;

  BigCardInfo() = default;
  BigCardInfo(std::string idCardToShow, bool isCardToShowPlayerCardId)
      : CardId(std::move(idCardToShow)), IsCardIdPlayerCardId(isCardToShowPlayerCardId) {}
  virtual ~BigCardInfo();
  virtual void InjectIntoCard(card::CardInfo& cardInfos) const;
};

// Another player's card, with its seal and its dice.
struct DefinedBigCardInfo : BigCardInfo {
  AshvarKradel::SealState Seal = AshvarKradel::SealState::BASIC;
  int32_t AdditionalDicesCount = 0;

  using BigCardInfo::BigCardInfo;
  void InjectIntoCard(card::CardInfo& cardInfos) const override;
};

}  // namespace zolvek::ui::popup::BigCard

namespace zolvek::ui::collection::card::overview {

// A round portrait of a card, which opens it zoomed.
struct InfoTinyCardIcon {
  std::shared_ptr<popup::BigCard::BigCardInfo> CardInfo;
};

}  // namespace zolvek::ui::collection::card::overview
