/*
 * Finds a card's id for a kind of group, and strips a card's data down to what doesn't depend on
 * one player's copy.
 */
#include "ui/cards/catalogue/card_info.hpp"

#include <algorithm>

namespace zolvek::ui {

int32_t cardRetriever::IdOfAgregat(const std::vector<AgregatInfos>& agregats, AgregatType type) {
  // If a type occurs twice, the first entry counts.
  auto found = std::ranges::find(agregats, type, &AgregatInfos::Type);
  return found == agregats.end() ? 0 : found->Id;
}

card::CardInfoBase::~CardInfoBase() = default;

void card::CardInfo::MakeBare() {
  // The attack amounts stay as they are; only the extra dice go.
  FightAmountInfo.ExtraDiceAmount = 0;
  SealState = AshvarKradel::SealState::BASIC;
  Alterations.clear();
  Items.clear();
}

}  // namespace zolvek::ui
