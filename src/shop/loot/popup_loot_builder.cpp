#include "shop/loot/popup_loot_builder.hpp"

namespace zolvek::ui::loot {

PopupLootBuilder& PopupLootBuilder::AddLoot(LootStruct loot) {
  _loot = std::move(loot);
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddBackground(std::shared_ptr<engine::Sprite> sprite) {
  _background = std::move(sprite);
  _isBackgroundShown = true;
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddShowDefaultBlackBackground(bool isShown) {
  _showDefaultBlackBackground = isShown;
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddCanShowLootPreview(bool canShow) {
  _canShowLootPreview = canShow;
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddLootPreviewOnClickAction(engine::Callback<> action) {
  _lootPreviewOnClickAction = std::move(action);
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddAnimationsButtonsSettings(bool onOpen, bool onClose) {
  _animateButtonsOnOpen = onOpen;
  _animateButtonsOnClose = onClose;
  return *this;
}

PopupLootBuilder& PopupLootBuilder::AddAnimationsLootSettings(bool onOpen, bool onClose) {
  _animateLootOnOpen = onOpen;
  _animateLootOnClose = onClose;
  return *this;
}

PopupLoot* PopupLootBuilder::Build(Template make, engine::Parent parent) const {
  return engine::Instantiate(make, parent);
}

}  // namespace zolvek::ui::loot
