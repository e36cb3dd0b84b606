#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::controller {

class PopupInvalidClientVersionServerScenesData : public ServerSceneParameter {
 public:
  std::string
      UpdateUrl;  // where the update button leads: to the game's page in the store, unless told otherwise
  PopupInvalidClientVersionServerScenesData();
};

}  // namespace zolvek::ui::controller

namespace zolvek::ui::mainmenu {

// Tells players that their client is too old for the servers.
class PopupInvalidClientVersionCanvas final : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::Button> _showButton;
  engine::Ref<controller::PopupInvalidClientVersionServerScenesData> _sceneParameters;

  void Build();
};

}  // namespace zolvek::ui::mainmenu
