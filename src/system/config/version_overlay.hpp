#pragma once
#include "engine/ui/text.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"

namespace zolvek::ui::version::overlay {

// Shows the client's version over everything else. It registers nowhere and needs no context.
class VersionOverlayController : public controller::BaseUIController {
 public:
  // set in the scene
  engine::Ref<engine::Text> _versionText;
  engine::Ref<engine::SceneObject> _canvas;

  void BuildController() override;
  void BuildUi() override;
  void Open() override { _canvas->SetActive(true); }
  void Close() override { _canvas->SetActive(false); }

 protected:
  void Map() override {}
  void UnMap() override {}
  void AddLinks() override {}
  void RemoveLinks() override {}

 private:
  bool Show();
  engine::Routine WaitForProfile();
  engine::Ref<GameProfileSetup> _gameProfileService;
};

}  // namespace zolvek::ui::version::overlay

namespace zolvek::version {

// The overlay lies over all that comes before the main menu.
void RegisterVersion(system::scene::Registration& registration);

}  // namespace zolvek::version
