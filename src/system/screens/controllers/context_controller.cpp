/*
 * Leads a context through two events of its scene preparer. When preparation can begin, it maps
 * the context, waits for OnPreparation and marks its scene as ready. When all scenes are ready, it
 * fetches the switcher and messenger and sends the parameter's first requests, with one build hook
 * before them and one after.
 */
#include "system/screens/controllers/context_controller.hpp"

#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"

namespace zolvek::controller {

void AContextController::OnCreate() {
  _scenePreparer->OnPreparationCanBegin.Add(this, &AContextController::InternalOnPreparation);
  _scenePreparer->OnAllScenesReadyToStart.Add(this, &AContextController::OnReady);
}

engine::Routine AContextController::OnPreparation() {
  co_await engine::NextFrame();
}

void AContextController::InternalOnPreparation() {
  // Each handler removes itself first, so that it runs once even if the event is raised again.
  _scenePreparer->OnPreparationCanBegin.Remove(this, &AContextController::InternalOnPreparation);
  StartRoutine(RoutinePreparation());
}

engine::Routine AContextController::RoutinePreparation() {
  engine::Guard("Map", [this] { Map(); });
  engine::Routine preparation = OnPreparation();
  // The scene is not reported ready until this ends, so a long OnPreparation holds back the start
  // of the whole group.
  co_await preparation;
  co_await engine::NextFrame();
  _scenePreparer->MarkSceneAsReady();
}

void AContextController::OnReady() {
  engine::LogInfo("CONTEXT READY, BUILD, DISPLAY & HIDE controllers !!");
  _scenePreparer->OnAllScenesReadyToStart.Remove(this, &AContextController::OnReady);
  // Both services are fetched before the hooks, which may therefore use them; Map and
  // OnPreparation run too early for that.
  _sceneSwitcherSystem = system::Get<system::scene::ISceneSwitcherSystem>();
  _sceneSwitchEventMessenger = system::Get<system::scene::messenger::ISceneSwitchEventMessenger>();
  // Whatever fails there, the context has its screens.
  engine::Guard("BuildContextBeforeLoadingScenes", [this] { BuildContextBeforeLoadingScenes(); });
  Parameter().ExecuteAllAction(*_sceneSwitchEventMessenger);
  BuildContextAfterLoadingScenes();
}

}  // namespace zolvek::controller
