#pragma once
#include "contracts/shop/popup_card_keep_server_scene_data.hpp"
#include "engine/ui/build.hpp"

class AsyncSprite;
class TextParser;
namespace engine {
class Image;
struct Sprite;
class Text;
}  // namespace engine
namespace skin {
class Glory;
}
namespace zolvek::ui::card {
class CardVisual;
}
namespace zolvek::ui::collection::items {
class DisplayerBaseItem;
}

namespace zolvek::ui::loot {
class FragmentsHeld;
}

namespace zolvek::ui::popupCardKeep {

// The middle of the reveal: the prize, and the line above it. Cards are built when the first is won.
class PopupCardKeepContainers : public engine::Component {
 public:
  void AddParts();  // for the scene

  void Build(const InfosPopupCardKeep& infos);  // throws for a card or an item that the client doesn't know
  void Open();
  void StartAnimateShrinkDownAndMoveToTopCard();

 private:
  void DisplayContainer(const InfosPopupCardKeep& infos);
  void ShowPicture(std::shared_ptr<engine::Sprite> sprite);
  void ShowItem(const InfosPopupCardKeep& infos);
  void ShowOneCard(const InfosPopupCardKeep& infos);
  void ShowTwoCards(const InfosPopupCardKeep& infos);
  engine::Routine BounceOnceItIsThere();

  engine::Ref<skin::Glory> _glory;
  engine::Ref<engine::SceneObject> _parentOfContainers, _twoCards, _endFightChestBackground;
  engine::Ref<card::CardVisual> _cardSimpleContainer, _currentCardLevelUpContainer,
      _cardToUnlockLevelUpContainer, _instanceOneContainerCardToUnlock;
  engine::Ref<engine::Image> _picture;
  engine::Ref<AsyncSprite> _boosterContainer;
  engine::Ref<collection::items::DisplayerBaseItem> _itemDisplayer;
  engine::Ref<engine::Text> _amount, _itemCount;
  engine::Ref<loot::FragmentsHeld> _SealContainer;
  engine::Ref<TextParser> _headline;
  bool _isCardBounceAnimationOnOpenEnable = false;
};

}  // namespace zolvek::ui::popupCardKeep
