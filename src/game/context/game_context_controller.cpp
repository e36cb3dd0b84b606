#include "game/context/game_context_controller.hpp"

#include "contracts/match/fight_game_server_scenes_data.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "contracts/modes/i_survival_service.hpp"
#include "contracts/modes/match_result.hpp"
#include "contracts/modes/survival_info.hpp"
#include "engine/object/scene.hpp"
#include "engine/platform/platform.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "networking/realtime/rq_rp.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/infos_popup_approve.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/sound_player_system.hpp"

namespace zolvek::controller {

using namespace AshvarKradel;
using system::sounds::SoundPlayerSystem;

static std::optional<ui::survival::SurvivalInfo>& SurvivalPage() {
  return ui::Parameter<ui::controller::SurvivalServerScenesData>()._survival;
}

void GameContextController::Map() {
  system::Register<GameContextController>(this);
}

void GameContextController::Dispose() {
  _backKey.GiveBack();
  bool isLedAway = !_isLeavingTheFight && !engine::Engine::Current().IsQuitting();  // to the log-in
  if (isLedAway) {
    system::Get<Networking::Smartfox::ISmartfoxService>()->Disconnect(true);
    system::Get<SoundPlayerSystem>()->PlayPlaylist(&system::sounds::MenuPlaylist());
  }
  engine::Platform::Current().KeepScreenOn(false);
  system::Unregister<GameContextController>(this);
}

// What the menu had to say while the match was loading would stand over the table.
void GameContextController::BuildContextBeforeLoadingScenes() {
  ui::HideScene(ui::popup::ApprovePopupScene());
  _backKey.Take({this, &GameContextController::OpenPopupQuitGame});
  engine::Platform::Current().KeepScreenOn(true);
}

void GameContextController::BuildContextAfterLoadingScenes() {
  system::Get<SoundPlayerSystem>()->PlayPlaylist(&system::sounds::FightPlaylist());
}

// ---- giving up

void GameContextController::OpenPopupQuitGame() {
  ui::popup::Ask({"_QUITTER_JEU", "Etes vous sur de vouloir quitter le jeu ?"},
                 {this, &GameContextController::GoBackToMainMenu});
}

// A match that the server has decided can't be given up any more: the player is only spared the rest of it.
void GameContextController::GoBackToMainMenu() {
  if (_isLeavingTheFight) return;
  if (_gameService->IsResultQueued()) return _gameService->SkipToResult();
  bool isSurvival = system::Get<Game::IMatchmakingService>()->GameMode() == RQ_RP::MODE_SURVIVAL;
  if (isSurvival)
    SurrenderToSwitchToSurvivalMenu();
  else
    SwitchToMenuEarly();
}

static void ShowSurrenderAsDefeat() {
  constexpr int32_t kUnknownElo = 9999, kPointsOfTheWinner = 3;
  const ui::fight::FightsInfo& fight = ui::Parameter<ui::controller::FightGameServerScenesData>().FightInfo;
  ui::pastgamepreview::MatchResult result{.PlayerId = fight.Player.PlayerId,
                                          .OpponentId = fight.Enemy.PlayerId,
                                          .EndReason = "surrender",
                                          .Result = ui::datas::WinState::LOSE,
                                          .Elo = kUnknownElo,
                                          .HasLeftFight = true,
                                          .IsAgainstRealPlayer = true,
                                          .WasInSurvival = true};
  ui::Parameter<ui::pastgamepreview::EndGamePreviewSceneParameter>().BuildFromEndFight(
      fight.Player.Name, fight.Enemy.Name, result, fight.Player.Points, kPointsOfTheWinner);
}

void GameContextController::SurrenderToSwitchToSurvivalMenu() {
  system::Get<Networking::Smartfox::ISmartfoxService>()->Disconnect(true);
  if (auto& page = SurvivalPage()) {
    page->CameFromSurvival = page->HasLostHeart = true;
    --page->RemainingLife;
  }
  if (auto& run = system::Get<Survival::ISurvivalService>()->PlayerProgress()) ++run->PlayerLooseCount;
  ShowSurrenderAsDefeat();
  SwitchToMenu(MenuStart::END_SURVIVAL_GAME_PREVIEW);
}

// ---- back to the menu

void GameContextController::SwitchToMenuAtEndOfFight(bool isOnSurvival) {
  if (_isLeavingTheFight) return;
  if (auto& page = SurvivalPage()) page->CameFromSurvival = isOnSurvival;
  SwitchToMenu(isOnSurvival ? MenuStart::END_SURVIVAL_GAME_PREVIEW : MenuStart::END_GAME_PREVIEW);
}

void GameContextController::SwitchToMenuEarly() {
  if (_isLeavingTheFight) return;
  system::Get<Networking::Smartfox::ISmartfoxService>()->Disconnect(true);
  SwitchToMenu(MenuStart::DEFAULT);
}

void GameContextController::SwitchToMenu(MenuStart start) {
  _isLeavingTheFight = true;
  _backKey.GiveBack();
  system::Get<SoundPlayerSystem>()->PlayPlaylist(&system::sounds::MenuPlaylist());

  ui::Parameter<ui::controller::StartupContextControllerParameter>().CurrentContext = start;
  _sceneSwitcherSystem->SwitchToContext(system::scene::MainMenuContext());
}

void GameContextController::OnPause(bool paused) {
  engine::Platform::Current().KeepScreenOn(!paused);
  double now = engine::Now().realTime;
  auto since = std::exchange(_timeStartPause, paused ? std::optional(now) : std::nullopt);
  if (paused || !since || now - *since < _timeBeforeReloadLockedApplication) return;
  Networking::gateway::ReturnToLogin();
}

// The felt is here, so that it is there before the table and stays when that closes.
void BuildGameContextScene(engine::SceneBuilder& scene) {
  engine::SceneObject* root = scene.Add("fight");
  auto* preparer = root->Add<system::scene::ScenePreparer>();
  auto* controller = root->Add<GameContextController>();
  controller->_scenePreparer = preparer;
  controller->_parameter = &ui::Parameter<ui::controller::GameContextControllerParameter>();
  controller->_parameter->_defaultScenesListers = {{&FightTableScene()}, {&FightTableScene()}, {}};
  skin::Surface(root, {}, look::FightTable);
}

}  // namespace zolvek::controller
