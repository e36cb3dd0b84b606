#pragma once
#include <memory>
#include <vector>

#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::controller {
class PopupApproveServerSceneParameter;
}

namespace zolvek::system::input {

using BackButtonPressed = engine::Callback<>;

// The phone's back key belongs to the screen that asked for it last. That screen gives it back when it
// closes.
struct IBackButtonSystem {
  virtual ~IBackButtonSystem() = default;
  virtual const std::vector<BackButtonPressed>& OnBackButtonPressedList() const = 0;
  virtual void SubscribeToBackButtonSystem(BackButtonPressed onBackButtonPressed) = 0;
  virtual void UnsubscribeToBackButtonSystem(const BackButtonPressed& onBackButtonPressed) = 0;
};

class BackButtonSystem : public engine::Object, public IBackButtonSystem {
 public:
  BackButtonSystem(ui::controller::PopupApproveServerSceneParameter* popupApproveParameters,
                   ui::controller::SceneController popupApprove);

  void CallBackButton();
  const std::vector<BackButtonPressed>& OnBackButtonPressedList() const override {
    return _onBackButtonPressedList;
  }
  void SubscribeToBackButtonSystem(BackButtonPressed onBackButtonPressed) override;
  void UnsubscribeToBackButtonSystem(const BackButtonPressed& onBackButtonPressed) override;

 private:
  void DefaultBehaviour();  // asks whether to quit
  void Quit();

  engine::Ref<scene::messenger::ISceneSwitchEventMessenger> _sceneSwitcher;
  ui::controller::PopupApproveServerSceneParameter* _popupApproveParameters;
  ui::controller::SceneController _popupApprove;
  std::vector<BackButtonPressed> _onBackButtonPressedList;  // the newest last
};

}  // namespace zolvek::system::input

namespace zolvek::system {

// Registers the system and watches the key.
class BackButtonSystemBuilder : public engine::Component {
 public:
  // set in the scene
  ui::controller::PopupApproveServerSceneParameter* _popupApproveParameters = nullptr;
  ui::controller::SceneController _popupApprove;

  void OnCreate() override;
  void OnUpdate() override;

 private:
  std::unique_ptr<input::BackButtonSystem> _backButtonSystem;
};

void RegisterBackButton(scene::Registration& registration);

}  // namespace zolvek::system
