#pragma once
#include <vector>

#include "engine/object/component.hpp"
#include "system/names.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"

namespace zolvek::system::scene::messenger {

// Everybody who listens to requests for scenes, in the order of subscription.
class SceneListeners {
 public:
  void Add(ISceneSwitchEventListener* listener) { _listeners.push_back(listener); }
  void Remove(ISceneSwitchEventListener* listener);  // the first equal one
  void Tell(void (ISceneSwitchEventListener::*event)(TypedScene&), TypedScene& scene) const;

 private:
  std::vector<engine::Ref<ISceneSwitchEventListener>> _listeners;
};

class SceneSwitchEventMessenger : public engine::Object, public ISceneSwitchEventMessenger {
 public:
  SceneSwitchEventMessenger(ISceneSwitcherSystem* switcherSystem, IScenesLauncher* sceneLauncher);

  void SendDisplaySceneSwitchEvent(TypedScene& sceneToDisplay) override;
  void SendBuildSceneSwitchEvent(TypedScene& sceneToDisplay) override;
  void SendHideSceneSwitchEvent(TypedScene& sceneToHide) override;
  void SubscribeToSwitchEvent(ISceneSwitchEventListener* listener) override { _sceneListeners.Add(listener); }
  void UnsubscribeToSwitchEvent(ISceneSwitchEventListener* listener) override {
    _sceneListeners.Remove(listener);
  }

 private:
  bool HasStarted(const TypedScene& scene) const;   // and is of the current context
  bool StartsLater(const TypedScene& scene) const;  // as part of the current context
  TypedScene* TakeStarted(std::vector<TypedScene*>& waiting);
  void TryToSendBuildSwitchEventForWaitingScenes();
  void TryToSendDisplaySwitchEventForWaitingScenes();
  void CleanWaitLists(ContextScenes& contextLoaded);

  SceneListeners _sceneListeners;
  engine::Ref<IScenesLauncher> _sceneLauncher;
  engine::Ref<ISceneSwitcherSystem> _switcherSystem;
  std::vector<TypedScene*> _scenesWaitingToBeDisplayed,
      _scenesWaitingToBeBuilt;  // one entry for each request
};

}  // namespace zolvek::system::scene::messenger
