#include "login/background.hpp"

#include "skin/blocks/label.hpp"
#include "system/screens/add_screen.hpp"

void zolvek::ui::register_::AddSkyAndName(engine::Parent canvas) {
  skin::Surface(canvas, {}, look::HomeSky);
  skin::Surface(canvas, {0, 0, 1080, 800, engine::Center}, look::GameName);
}

namespace zolvek::controller {

system::scene::TypedScene& AuthenticationBackgroundScene() {
  return system::scene::SceneAt("login/background");
}

void BuildAuthenticationBackgroundScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] =
      ui::AddScreen<RegisterBackGroundUIController>(scene, AuthenticationBackgroundScene());
  ui::register_::AddSkyAndName(canvas);
}

}  // namespace zolvek::controller
