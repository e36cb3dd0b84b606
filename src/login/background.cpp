/*
 * Builds the backdrop scene as a screen with nothing but the sky and the name on its canvas, and
 * gives other scenes access to it by its path.
 */
#include "login/background.hpp"

#include "system/screens/add_screen.hpp"
#include "ui/shared/sky_and_name.hpp"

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
