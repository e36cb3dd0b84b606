#pragma once
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::ui::controller {

struct OptionPageServerScenesData : ServerSceneParameter {
  std::shared_ptr<engine::Sprite> ProfilePicture;
};

}  // namespace zolvek::ui::controller

namespace zolvek::ui::options {

class OptionsMenu : public BaseCanvas {
 public:
  engine::Ref<engine::Image> _profilePicture;  // set in the scene

  void Build(std::shared_ptr<engine::Sprite> profilePicture);
};

}  // namespace zolvek::ui::options

namespace zolvek::controller {

// Leads to the screens about the game and the account, and out of the account.
class OptionPageUIController
    : public ui::controller::UIController<OptionPageUIController, ui::options::OptionsMenu> {
 public:
  // set in the scene
  ui::controller::SceneController _forceCloseOptions;
  engine::Ref<ui::ScreenFrame> _frame;

  void BuildUi() override;
  void ClicOnOption(const ui::controller::SceneController& option);
  void ClickOnCloseButton();
  void AskToDisconnect();
  void Disconnect();

 private:
  void AddLinks() override;
  void CloseSettings(const ui::controller::SwitchMenuMessage&);
};

void BuildOptionsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller

namespace kradel::ui::OptionsMenu {

// One row of the page.
class ButtonOptionsMenu : public engine::Component {
 public:
  // set in the scene
  engine::Ref<zolvek::controller::OptionPageUIController> _pageUIController;
  zolvek::ui::controller::SceneController _openOption;
  engine::Event<> _actions;
  engine::Ref<engine::SceneObject> _highLight;

  void Click();
  void Selected() { _highLight->SetActive(true); }
  void Deselect() { _highLight->SetActive(false); }
};

}  // namespace kradel::ui::OptionsMenu
