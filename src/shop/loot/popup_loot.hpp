#pragma once
#include "contracts/shop/loot.hpp"
#include "data/player/seal_stock.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "system/screens/popups/popup_base.hpp"

namespace zolvek::ui::loot {

class Arrival;
class FragmentsHeld;

// The prize, how much of it, and for fragments how many the player has with them.
class PopupLootContent : public engine::Component {
 public:
  static constexpr AshvarKradel::Player::SealStock EMPTY_SEAL_STOCK{0, 200, 0};

  void AddParts();  // for the scene
  void SetupContent(const InfosPopupLoot& infos);
  void Open();
  void SetupShowLootPreview(engine::Callback<> action, bool shown);
  void ShowLootPreview() { _lootPreviewOnClickAction(); }
  engine::SceneObject* Loot() const;

 private:
  void SetupPicture(const LootStruct& loot);
  void SetupFragments(const LootStruct& loot);

  engine::Ref<skin::Glory> _glory;
  engine::Ref<engine::Image> _lootIcon;
  engine::Ref<AsyncSprite> _lootIconLoader;
  engine::Ref<TextParser> _headline, _sealName;
  engine::Ref<engine::Text> _amount, _description;
  engine::Ref<FragmentsHeld> _currentPlayerAmount;
  engine::Ref<engine::Button> _previewButton;
  engine::Callback<> _lootPreviewOnClickAction;
  bool _countsUp = false;
};

// One reward of a box, with the button that collects or opens it.
class PopupLoot : public popup::PopupBase {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _defaultBlackBackground;
  engine::Ref<PopupLootContent> _content;
  engine::Ref<Arrival> _footer;
  engine::Ref<engine::Button> _continueButton, _openButton;

  using PopupBase::Build;
  void Build(const InfosPopupLoot& infos);
  void Open() override;
  void CloseAnimate() override;
  void ShowDefaultBlackBackround(bool isShown) { _defaultBlackBackground->SetActive(isShown); }

 private:
  bool _animateLootOnClose = false;
};

}  // namespace zolvek::ui::loot
