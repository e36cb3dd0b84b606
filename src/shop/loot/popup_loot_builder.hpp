#pragma once
#include "contracts/shop/loot.hpp"
#include "engine/ui/build.hpp"

namespace zolvek::ui::loot {

class PopupLoot;

// Gathers the settings of a loot popup. The game's own popup takes them from its parameter.
struct PopupLootBuilder {
  using Template = PopupLoot* (*)(engine::Parent);

  LootStruct _loot;
  std::shared_ptr<engine::Sprite> _background;
  engine::Callback<> _lootPreviewOnClickAction;
  bool _animateButtonsOnOpen = false, _animateButtonsOnClose = false;
  bool _animateLootOnOpen = false, _animateLootOnClose = false;
  bool _canShowLootPreview = false, _isBackgroundShown = false, _showDefaultBlackBackground = false;

  PopupLootBuilder& AddLoot(LootStruct loot);
  PopupLootBuilder& AddBackground(std::shared_ptr<engine::Sprite> sprite);
  PopupLootBuilder& AddShowDefaultBlackBackground(bool isShown);
  PopupLootBuilder& AddCanShowLootPreview(bool canShow);
  PopupLootBuilder& AddLootPreviewOnClickAction(engine::Callback<> action);
  PopupLootBuilder& AddAnimationsButtonsSettings(bool onOpen, bool onClose);
  PopupLootBuilder& AddAnimationsLootSettings(bool onOpen, bool onClose);
  PopupLoot* Build(Template make, engine::Parent parent) const;  // still empty
};

}  // namespace zolvek::ui::loot
