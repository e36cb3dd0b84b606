#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups/popup_invalid_client_version.hpp"

namespace zolvek::controller {

// Covers the menu of a client that is too old, and leads to a newer one.
class PopupInvalidClientVersionController
    : public ui::controller::UIController<PopupInvalidClientVersionController,
                                          ui::mainmenu::PopupInvalidClientVersionCanvas> {
 public:
  engine::Ref<ui::controller::PopupInvalidClientVersionServerScenesData>
      _sceneParameters;  // set in the scene

  void BuildUi() override;
  void OnShowButtonClick();
};

void BuildInvalidVersionScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
