#pragma once
#include "engine/names.hpp"
#include "menu/header/header_counters.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/unlockable_ui_controller.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace zolvek::ui::header {

class ContentHeaderCanvas : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<PlayerName> _playerName;
  engine::Ref<PlayerLevelXp> _playerXp;
  engine::Ref<Keys> _keys;
  engine::Ref<CurrencyContainter> _softCurrency, _hardCurrency;
  engine::Ref<HeaderCountdown> _diceSupplement;
  engine::Ref<animate::AnimateBase> _moveHeader, _alphaHeader;

  engine::Event<> OnHardButtonClick;

  void Open() override;
  void CallHard() { OnHardButtonClick(); }
};

}  // namespace zolvek::ui::header

namespace zolvek::controller {

// Who the player is and what they have, as their account tells it.
class HeaderPageUIController
    : public ui::controller::UIController<HeaderPageUIController, ui::header::ContentHeaderCanvas,
                                          UnlockableUIController> {
 public:
  engine::Ref<ui::controller::ContentHeaderServerScenesData> _serverDatas;  // set in the scene

  void BuildUi() override;
  void OpenProfile();
  void OpenHardToSoft();

 private:
  void AddLinks() override;
  void OpenScene() override { View().Open(); }
  void CloseScene() override { View().Close(); }

  void UpdateXP();
  void OnNicknameChanged(const std::string& nickname);
  void OnAvatarChanged(const AshvarKradel::image::UrlDescriptorAsyncSprite& address);
  void SetSoft(int32_t amount);
  void SetHard(int32_t amount);
  void UpdateDiceSaverTime();

  void UpdateEnergy();
  engine::Routine RefreshEnergy();

  Uses<AshvarKradel::Player::LocalPlayerAccountService> _localPlayerAccountService;
  engine::RoutineHandle _refreshingEnergy;
};

void BuildHeaderScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
