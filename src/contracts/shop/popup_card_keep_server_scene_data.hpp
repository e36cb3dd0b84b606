#pragma once
#include <optional>

#include "data/items/item.hpp"
#include "data/player/seal_stock.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::popupCardKeep {

// The reveal's parameters hold the next reward: open the doors and show it.
struct BoosterToOpenRetrievalMessage {};

// The reward that the reveal shows.
struct InfosPopupCardKeep {
  enum class Situations {
    ERROR = -1,
    NEW_CARD = 0,
    LEVEL_MAX_CARD = 1,
    FUSION_LEVEL_UP = 2,
    FUSION_XP = 3,
    EVOLUTION = 4,
    DICE_GAIN = 5,
    SOFT_CURRENCY = 6,
    HARD_CURRENCY = 7,
    SEAL = 8,
    DICE_SAVER = 9,
    BOOSTER = 10,
    CONTENT_PACK = 11,
    ITEM = 12,
  };
  enum class Origins { SHOP = 0, CHEST_END_FIGHT = 1 };

  Situations Situation = Situations::NEW_CARD;
  Origins Origin = Origins::SHOP;
  int32_t Amount = 0;  // of a currency, of fragments or of items
  AshvarKradel::SealState SealType = AshvarKradel::SealState::BASIC;
  int32_t SealAmountPossessed = 0;  // before the gain
  int32_t SealCostToApply = 0;
  bool CanReroll = false, CanSell = false;
  int32_t SellPrice = 0, RerollPrice = 0;
  int32_t DiceSaverDuration = 0, DiceSaverEnd = 0;  // in seconds; the end is 0 or less when unknown
  // Card ids. Where a card rises, they are the owned one and the one it becomes; else the one that was won
  // and the owned one, or "-1".
  std::string BaseCard, LevelUpCard;
  bool IsCardBounceAnimationOnOpenPopupEnable = false;
  bool ShowCardBackGround = true;
  ServerKey ErrorMessage;
  int32_t BoosterId = 0;
  int32_t ContentPackId = 0, Revision = 0;
  AshvarKradel::item::IdBaseItem ItemId;
  bool ShouldShowDefaultBlackBackground = false;
  bool ShowFooter = true;
  bool IsAnimateOnOpen = false, IsAnimateOnClose = false;  // the footer slides
};

}  // namespace zolvek::ui::popupCardKeep

namespace zolvek::ui::controller {

// What the reveal shows, and which scenes make way for it.
class PopupCardKeepServerSceneData : public ServerSceneParameter {
 public:
  using InfosPopupCardKeep = popupCardKeep::InfosPopupCardKeep;

  std::optional<InfosPopupCardKeep> Infos;
  int32_t HardAfterPurchase = 0, SoftAfterPurchase = 0;  // the balances to show with the reward
  Scenes SceneToOpenAfter, SceneToCloseAfterDoorsClosed;

  // Each completes the record for its situation, and makes it the one to show.
  void SetAsNewCardFromShop(InfosPopupCardKeep infos);
  void SetAsLvlMaxCardFromShop(InfosPopupCardKeep infos, bool canRetry);
  void SetAsCardEvolutionFromShop(InfosPopupCardKeep infos);
  void SetAsFusionLvlUpFromShop(InfosPopupCardKeep infos);
  void SetAsFusionXpFromShop(InfosPopupCardKeep infos);
  void SetAsDiceGainFromShop(InfosPopupCardKeep infos);
  void SetAsErrorWithMessage(InfosPopupCardKeep infos, ServerKey message);
  void SetAsNewCardFromEndFightChest(InfosPopupCardKeep infos);
  void SetAsLvlMaxCardFromEndFightChest(InfosPopupCardKeep infos);
  void SetAsCardEvolutionFromEndFightChest(InfosPopupCardKeep infos);
  void SetAsFusionLvlUpFromEndFightChest(InfosPopupCardKeep infos);
  void SetAsFusionXpFromEndFightChest(InfosPopupCardKeep infos);
  void SetAsDiceGainFromEndFightChest(InfosPopupCardKeep infos);
  void SetSimpleCardInfo(const std::string& id);

  void SetSceneToCloseAfterDoorsClosed(system::scene::TypedScene& scene);
  void SetSceneToOpenAfter(system::scene::TypedScene& scene);
  void SetSceneToCloseAndOpen(system::scene::TypedScene& scene);
  void SetScenesToCloseAfterDoorsClosed(Scenes scenes) { SceneToCloseAfterDoorsClosed = std::move(scenes); }
  void SetScenesToOpenAfter(Scenes scenes) { SceneToOpenAfter = std::move(scenes); }
  void ClearSceneToCloseAndOpen();

 private:
  void SetAsCard(InfosPopupCardKeep infos, InfosPopupCardKeep::Situations situation,
                 InfosPopupCardKeep::Origins origin);
};

}  // namespace zolvek::ui::controller
