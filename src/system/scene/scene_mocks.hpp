#pragma once
#include "system/scene/scene_switch_event_messenger.hpp"
#include "system/scene/scenes_launcher.hpp"

// What stands in for the system scene when one scene runs on its own.

namespace AshvarKradel::Tests {

// Delivers every request at once.
class SceneSwitchEventMessengerMock : public engine::Component,
                                      public zolvek::system::scene::messenger::ISceneSwitchEventMessenger {
 public:
  using TypedScene = zolvek::system::scene::TypedScene;
  using ISceneSwitchEventListener = zolvek::system::scene::messenger::ISceneSwitchEventListener;

  void OnCreate() override;
  void SendDisplaySceneSwitchEvent(TypedScene& sceneToDisplay) override;
  void SendBuildSceneSwitchEvent(TypedScene& sceneToDisplay) override;
  void SendHideSceneSwitchEvent(TypedScene& sceneToHide) override;
  void SubscribeToSwitchEvent(ISceneSwitchEventListener* listener) override { _listeners.Add(listener); }
  void UnsubscribeToSwitchEvent(ISceneSwitchEventListener* listener) override { _listeners.Remove(listener); }

 private:
  zolvek::system::scene::messenger::SceneListeners _listeners;
};

}  // namespace AshvarKradel::Tests

// Starts all scene preparers together; it knows no groups.
class SceneLauncherMock : public engine::Component, public zolvek::system::scene::IScenesLauncher {
 public:
  using IScenePreparer = zolvek::system::scene::IScenePreparer;
  using ScenePreparer = zolvek::system::scene::ScenePreparer;

  void OnCreate() override;
  void OnFirstFrame() override;
  void CallOnScenesReadyToStart() { _onScenesReadyToStart(); }

  engine::Event<>& OnScenesReadyToStart() override { return _onScenesReadyToStart; }
  void LaunchSetUpOfAllScenes(int) override {}
  void MarkSceneReadyToBegin(IScenePreparer* scenePreparer) override;
  void AddSceneInPreparation(IScenePreparer* scenePreparer) override;
  void RemoveSceneInPreparation(IScenePreparer* scenePreparer) override;
  void StopAutomaticSetupOfAllScenes() override {}
  void AddSceneInPreparationByToken(ScenePreparer*, PreparationToken) override;
  void EnqueueNextTokenToBeSetup(PreparationToken, int) override;
  void RemoveSceneInPreparationByToken(ScenePreparer*, PreparationToken) override;
  bool HasStarted(PreparationToken) const override { return true; }

 private:
  engine::Routine DispatchPreparation();
  void DispatchReady();

  std::vector<IScenePreparer*> _preparers;
  int _nbPreparerReady = 0;
  engine::Event<> _onScenesReadyToStart;
};
