#pragma once
#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::ui::card {
class CardVisual;
}
namespace zolvek::ui::collection::items {
class DisplayerBaseItem;
}

namespace zolvek::ui::loot {
class Arrival;
class FragmentsHeld;
}  // namespace zolvek::ui::loot

namespace zolvek::ui::popupCardKeep {

class CardBack;

// The middle of the reveal: the prize, and the line above it. Cards are built when the first is won.
class PopupCardKeepContainers : public engine::Component {
 public:
  void AddParts();  // for the scene

  void Build(const InfosPopupCardKeep& infos);  // throws for a card that the client doesn't know
  void Open();
  float SecondsUntilPrize() const;  // from the opening; a card comes face down first

  void StartAnimateShrinkDownAndMoveToTopCard();
  bool ShowsTwoCards() const { return _twoCards->IsActiveInTree(); }
  engine::Routine JoinTwoCards();
  void ShowRaisedCard(const std::string& cardId);  // in their place

 private:
  void DisplayContainer(const InfosPopupCardKeep& infos);
  void ShowPicture(std::shared_ptr<engine::Sprite> sprite);
  void ShowItem(const InfosPopupCardKeep& infos);
  void ShowUnknownItem(AshvarKradel::item::IdBaseItem id);  // a gift, as far as the player can see
  void ShowOneCard(const std::string& cardId);
  void ShowTwoCards(const InfosPopupCardKeep& infos);
  void PlaceTwoCards(float joined);  // 0 to 1
  engine::Routine BringPrize();
  void Shine(bool withFanfare);

  engine::Ref<skin::Glory> _glory;
  engine::Ref<CardBack> _cardBack;
  engine::Ref<engine::CanvasGroup> _prize;
  engine::Ref<loot::Arrival> _headlineArrival, _glare;
  engine::Ref<engine::SceneObject> _parentOfContainers, _twoCards, _die, _endFightChestBackground;
  engine::Ref<card::CardVisual> _cardSimpleContainer, _currentCardLevelUpContainer,
      _cardToUnlockLevelUpContainer, _instanceOneContainerCardToUnlock;
  engine::Ref<engine::Image> _picture;
  engine::Ref<AsyncSprite> _boosterContainer;
  engine::Ref<collection::items::DisplayerBaseItem> _itemDisplayer;
  engine::Ref<engine::Text> _amount, _itemCount;
  engine::Ref<loot::FragmentsHeld> _SealContainer;
  engine::Ref<TextParser> _headline;
  int32_t _levelWon = 0;
  bool _isCardBounceAnimationOnOpenEnable = false;
};

}  // namespace zolvek::ui::popupCardKeep
