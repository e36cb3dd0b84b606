#pragma once
#include "contracts/shop/loot.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"

namespace zolvek::extension::runtime::ui::animate::translate {
class AnimateRotate;
class AnimateTranslateUIInOut;
}  // namespace zolvek::extension::runtime::ui::animate::translate
namespace zolvek::ui::card {
class SmallCard;
}

namespace zolvek::ui::loot {

// One box. It is built open, with its loot in view; once it is closed, a tap opens it.
class LootBoxDisplayer : public engine::Component {
 public:
  engine::Event<> OnLootBoxOpened;

  void AddParts();  // for templates

  void Build(int32_t slot, const LootBox& lootBox);
  int32_t Slot() const { return _slot; }
  bool IsBoxOpen() const { return _isBoxOpen; }
  bool IsBoxFree() const { return _isBoxFree; }

  void SetupPrice(int32_t price);  // it stays free until UpdatePrice says otherwise
  void SetBoxFree() { UpdatePrice(true); }
  void UpdatePrice(bool isBoxFree);

  void ShowLootBox() { Owner()->SetActive(true); }
  void HideLootBox() { Owner()->SetActive(false); }
  void CloseLootBox();
  void SetupIcon(std::shared_ptr<engine::Sprite> sprite);  // none hides it
  void AnimateIn();
  void AnimateOut();
  void AnimateRotate();
  engine::Routine Spin(engine::Vector2 toMiddle);  // there, round and back
  void TryOpenLootBox();

 protected:
  virtual void ClickedOnCard(const std::string& /*id*/, bool /*isPlayerCard*/) {}
  virtual bool CanOpenLootBox() { return !_isBoxOpen; }
  virtual void AskServiceToOpenLootBox() { OnLootBoxOpened(); }
  virtual void ShowPopupApprove() {}
  void OpenLootBox();

  int32_t _price = 0;

 private:
  void SetupLootPicture();
  void SetOpen(bool isOpen, bool showsLoot);

  engine::Ref<engine::Button> _button;
  engine::Ref<engine::Image> _boxImage, _lootIcon;
  engine::Ref<AsyncSprite> _lootIconLoader;
  engine::Ref<card::SmallCard> _cardSimpleContainer;
  engine::Ref<engine::SceneObject> _lootParts, _caption;
  engine::Ref<engine::Text> _amount;
  engine::Ref<TextParser> _openBoxText;
  engine::Ref<extension::runtime::ui::animate::translate::AnimateTranslateUIInOut> _animateInOut;
  engine::Ref<extension::runtime::ui::animate::translate::AnimateRotate> _animateRotate;

  int32_t _slot = 0;
  LootStruct _loot;
  bool _isBoxOpen = true, _isBoxFree = true;
};

// 300 wide and 360 high, with its caption.
template <class Box = LootBoxDisplayer>
Box* MakeLootBox(engine::Parent parent, engine::Place place) {
  place.w = 300;
  place.h = 360;
  auto* box = engine::Make<Box>(parent, place, "box");
  box->AddParts();
  return box;
}

}  // namespace zolvek::ui::loot
