#pragma once
#include "system/names.hpp"

namespace zolvek::system::scene {

namespace messenger {

// Hears every request; each screen answers those for its own scene.
struct ISceneSwitchEventListener {
  virtual ~ISceneSwitchEventListener() = default;
  virtual void OnNewSceneDisplay(TypedScene& sceneSwitch) = 0;
  virtual void OnBuildSceneDisplay(TypedScene& sceneSwitch) = 0;
  virtual void OnNewSceneHide(TypedScene& sceneSwitch) = 0;
};

// How screens are built, shown and hidden, by whoever wants it. Requests for a scene that the current context
// is still loading or preparing are kept until it has started.
struct ISceneSwitchEventMessenger {
  virtual ~ISceneSwitchEventMessenger() = default;
  virtual void SendDisplaySceneSwitchEvent(TypedScene& sceneToDisplay) = 0;
  virtual void SendBuildSceneSwitchEvent(TypedScene& sceneToDisplay) = 0;
  virtual void SendHideSceneSwitchEvent(TypedScene& sceneToHide) = 0;
  virtual void SubscribeToSwitchEvent(ISceneSwitchEventListener* listener) = 0;
  virtual void UnsubscribeToSwitchEvent(ISceneSwitchEventListener* listener) = 0;
};

}  // namespace messenger
}  // namespace zolvek::system::scene
