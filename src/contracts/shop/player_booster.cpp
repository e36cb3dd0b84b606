/*
 * Translates each kind of booster reward into the parameters of the reveal screen. The caller uses
 * the virtual FillParameter without knowing the kind. Simple kinds replace Infos as a whole, so
 * nothing stays from an earlier reveal; cards, dice and errors go through the setters of
 * RevealParameters. A reward of several passes the call on to its first.
 */
#include "contracts/shop/player_booster.hpp"

#include "contracts/shop/popup_card_keep_server_scene_data.hpp"

namespace AshvarKradel::Contents {

using zolvek::ui::popupCardKeep::InfosPopupCardKeep;
using enum InfosPopupCardKeep::Situations;

PlayerBoosterReward::~PlayerBoosterReward() = default;

void PlayerBoosterRewardBooster::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.Infos = {.Situation = BOOSTER, .BoosterId = BoosterId};
}

void PlayerBoosterRewardCard::FillParameter(RevealParameters& lootParameters) const {
  // Starts with the drawn card as the base and the owned one as the level-up. A price of 0 or less
  // means that the card can't be sold.
  InfosPopupCardKeep infos{.CanReroll = CanRetry,
                           .CanSell = SellPrice > 0,
                           .SellPrice = SellPrice,
                           .BaseCard = std::to_string(CardId),
                           .LevelUpCard = std::to_string(OwnedCardId)};
  // In an upgrade the owned card is where the reveal starts and the drawn one is the result. With
  // CardId 12 and OwnedCardId 11, BaseCard becomes "11" and LevelUpCard "12".
  if (IsExperienceUpgradable || IsLevelUpgradable) std::swap(infos.BaseCard, infos.LevelUpCard);
  // The order matters when several flags are set: experience wins over level, and both win over a
  // new card. With no flag, the card counts as a gain of experience. The first test must match the
  // swap above.
  if (IsExperienceUpgradable)
    lootParameters.SetAsFusionLvlUpFromShop(infos);
  else if (IsLevelUpgradable)
    lootParameters.SetAsCardEvolutionFromShop(infos);
  else if (IsNewCard)
    lootParameters.SetAsNewCardFromShop(infos);
  else
    lootParameters.SetAsFusionXpFromShop(infos);
}

void PlayerBoosterRewardCardExtraDice::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.SetAsDiceGainFromShop({.BaseCard = std::to_string(CardId)});
}

void PlayerBoosterRewardContentPack::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.Infos = {.Situation = CONTENT_PACK, .ContentPackId = IdContentPack, .Revision = Revision};
}

void PlayerBoosterRewardError::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.SetAsErrorWithMessage({}, _message);
}

void PlayerBoosterRewardHardCurrency::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.Infos = {.Situation = HARD_CURRENCY, .Amount = Gains};
}

void PlayerBoosterRewardItem::FillParameter(RevealParameters& lootParameters) const {
  lootParameters.Infos = {.Situation = ITEM, .Amount = Amount, .ItemId = {ItemId}};
}

void PlayerBoosterRewardMultiple::FillParameter(RevealParameters& lootParameters) const {
  // Only the first reward is revealed here. An empty list shows an error, since front() on an
  // empty vector is undefined.
  if (Rewards.empty())
    lootParameters.SetAsErrorWithMessage({}, {"_ERREUR_BOX_TITRE", "Une erreur est survenue."});
  else
    Rewards.front()->FillParameter(lootParameters);
}

void PlayerBoosterRewardPlayerEffect::FillParameter(RevealParameters& lootParameters) const {
  // Passes both the time left and the end date, and computes neither from the other.
  lootParameters.Infos = {
      .Situation = DICE_SAVER, .DiceSaverDuration = RemainingTime, .DiceSaverEnd = FinishDate};
}

void PlayerBoosterRewardSealFragments::FillParameter(RevealParameters& lootParameters) const {
  // Amount is what was gained now, while the stock and the cost let the reveal show progress
  // towards the seal. The id is cast to SealState without a range check, so it has to be one of
  // its values.
  lootParameters.Infos = {.Situation = SEAL,
                          .Amount = Gains,
                          .SealType = SealState(SealId),
                          .SealAmountPossessed = Current,
                          .SealCostToApply = MaxFragments};
}

void PlayerBoosterRewardSoftCurrency::FillParameter(RevealParameters& lootParameters) const {
  // Differs from the hard currency's version in the situation alone, which is what tells the two
  // amounts apart.
  lootParameters.Infos = {.Situation = SOFT_CURRENCY, .Amount = Gains};
}

}  // namespace AshvarKradel::Contents
