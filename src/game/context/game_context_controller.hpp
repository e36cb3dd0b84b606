#pragma once
#include <optional>

#include "engine/names.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/context_controller.hpp"
#include "system/screens/controllers/context_parameter.hpp"

namespace AshvarKradel::Game {
struct IGameService;
}

namespace zolvek::controller {

// Lives as long as a fight's scenes: its music, the back key, and every way out.
class GameContextController : public BaseContextController<ui::controller::GameContextControllerParameter> {
 public:
  float _timeBeforeReloadLockedApplication = 60;  // seconds in the background
  bool CanLeaveGame = true;                       // only kept

  void SwitchToMenuAtEndOfFight(bool isOnSurvival);
  void SwitchToMenuEarly();
  void OpenPopupQuitGame();
  void GoBackToMainMenu();  // gives the match up

  void OnPause(bool paused) override;

 private:
  using MenuStart = ui::controller::StartupContextControllerParameter::Context;

  void Map() override;
  void Dispose() override;
  void BuildContextBeforeLoadingScenes() override;
  void BuildContextAfterLoadingScenes() override;

  void SurrenderToSwitchToSurvivalMenu();
  void SwitchToMenu(MenuStart start);

  system::Uses<AshvarKradel::Game::IGameService> _gameService;
  system::input::BackKeyHold _backKey;
  bool _isLeavingTheFight = false;  // of several ways out, the first holds
  std::optional<double> _timeStartPause;
};

void BuildGameContextScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
