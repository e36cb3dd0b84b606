#include "system/scene/scene_mocks.hpp"

#include <algorithm>
#include <stdexcept>

#include "system/registry/registry.hpp"
#include "system/scene/preparing/scene_preparer.hpp"

namespace AshvarKradel::Tests {

using zolvek::system::scene::messenger::ISceneSwitchEventMessenger;

void SceneSwitchEventMessengerMock::OnCreate() {
  zolvek::system::DependencyInjectorSingleton::Instance()->Map<ISceneSwitchEventMessenger>(this);
}

void SceneSwitchEventMessengerMock::SendDisplaySceneSwitchEvent(TypedScene& sceneToDisplay) {
  _listeners.Tell(&ISceneSwitchEventListener::OnNewSceneDisplay, sceneToDisplay);
}

void SceneSwitchEventMessengerMock::SendBuildSceneSwitchEvent(TypedScene& sceneToDisplay) {
  _listeners.Tell(&ISceneSwitchEventListener::OnBuildSceneDisplay, sceneToDisplay);
}

void SceneSwitchEventMessengerMock::SendHideSceneSwitchEvent(TypedScene& sceneToHide) {
  _listeners.Tell(&ISceneSwitchEventListener::OnNewSceneHide, sceneToHide);
}

}  // namespace AshvarKradel::Tests

void SceneLauncherMock::OnCreate() {
  zolvek::system::DependencyInjectorSingleton::Instance()->Map<IScenesLauncher>(this);
}

void SceneLauncherMock::OnFirstFrame() {
  StartRoutine(DispatchPreparation());
}

engine::Routine SceneLauncherMock::DispatchPreparation() {
  co_await engine::NextFrame();
  for (IScenePreparer* preparer : std::vector(_preparers)) preparer->BeginPreparation();
}

void SceneLauncherMock::MarkSceneReadyToBegin(IScenePreparer*) {
  if (++_nbPreparerReady == int(_preparers.size())) DispatchReady();
}

void SceneLauncherMock::DispatchReady() {
  for (IScenePreparer* preparer : std::vector(_preparers)) preparer->SendReadyToStartEventInScene();
  _nbPreparerReady = 0;
}

void SceneLauncherMock::AddSceneInPreparation(IScenePreparer* scenePreparer) {
  _preparers.push_back(scenePreparer);
}

void SceneLauncherMock::RemoveSceneInPreparation(IScenePreparer* scenePreparer) {
  auto found = std::ranges::find(_preparers, scenePreparer);
  if (found != _preparers.end()) _preparers.erase(found);
}

static void RefuseGroups() {
  throw std::logic_error("not implemented: a scene on its own belongs to no group");
}

void SceneLauncherMock::AddSceneInPreparationByToken(ScenePreparer*, PreparationToken) {
  RefuseGroups();
}

void SceneLauncherMock::EnqueueNextTokenToBeSetup(PreparationToken, int) {
  RefuseGroups();
}

void SceneLauncherMock::RemoveSceneInPreparationByToken(ScenePreparer*, PreparationToken) {
  RefuseGroups();
}
