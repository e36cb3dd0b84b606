#pragma once
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "menu/level_up/popup_level_up.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::popupLevelUp {

struct ButtonLevelUpPopupSettings {
  engine::Callback<> ButtonAction;
  ServerKey ContentButtonServerKey;
  ::TextVariables TextVariables;
  bool IsDisabled = false, MustClosePopup = false;
  std::shared_ptr<engine::Sprite> Image;
};

// Gathers the settings of a level-up popup. The game's own popup takes them from its parameter.
struct PopupLevelUpBuilder {
  using Template = PopupLevelUp* (*)(engine::Parent);
  using Picture = std::shared_ptr<engine::Sprite>;

  std::vector<ButtonLevelUpPopupSettings> _buttons;
  std::vector<LevelUpRewardSettings> _rewards;
  Picture _rewardsBackground, _contentImage, _headerTitleBackground, _headerBackground;
  ServerKey _contentTitleServerKey;
  std::string _headerTitle;
  int32_t _playerLevel = 0;
  bool _showDefaultBlackBackground = false, _animateOnOpen = false, _animateOnClose = false;

  PopupLevelUpBuilder& AddFooterButton(engine::Callback<> action, ServerKey label, TextVariables variables,
                                       bool isDisabled, bool mustClosePopup);
  PopupLevelUpBuilder& AddReward(Picture sprite, std::string amount);
  PopupLevelUpBuilder& AddRewardsBackgrond(Picture sprite);
  PopupLevelUpBuilder& AddContentImage(Picture sprite);
  PopupLevelUpBuilder& AddContentTitle(ServerKey title);
  PopupLevelUpBuilder& AddHeaderTitleBackground(Picture sprite);
  PopupLevelUpBuilder& AddHeaderTitle(std::string title);
  PopupLevelUpBuilder& AddPlayerLevel(int32_t level);
  PopupLevelUpBuilder& AddHeaderBackground(Picture sprite);
  PopupLevelUpBuilder& AddDefaultBlackBackground();
  PopupLevelUpBuilder& AddAnimationsSettings(bool onOpen, bool onClose);
  PopupLevelUp* Build(Template make, engine::Parent parent) const;  // still empty
};

class PopupLevelUpAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  PopupLevelUpBuilder::Template _popupLevelUp = nullptr;
  engine::Ref<engine::SceneObject> _parentOfPopup;
  PopupLevelUpBuilder _popupLevelUpBuilder;

  void Adapt() override;  // in place of all that the parent held
};

}  // namespace zolvek::ui::popupLevelUp
