#pragma once
#include "engine/routine/event.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::controller {

// What the wait popup shows.
class PopupWaitServerScenesData : public ServerSceneParameter {
 public:
  ServerKey MessageKey;
  bool HasToDisplayLoadingGif = true, HasToDisplayBackGround = true;
  engine::Callback<> CloseEvent;  // each time it closes

  void SetupPopup(ServerKey key, bool displayLoading, bool displayBackGround, engine::Callback<> action);
};

}  // namespace zolvek::ui::controller

namespace zolvek::ui::popup {

system::scene::TypedScene& WaitPopupScene();

}  // namespace zolvek::ui::popup
