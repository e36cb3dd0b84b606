#include "app/boot/boot_scene.hpp"

#include "app/boot/game_loader.hpp"
#include "engine/ui/canvas_group.hpp"
#include "login/background.hpp"
#include "skin/blocks/gauge.hpp"
#include "system/scene/preparing/scene_preparer.hpp"
#include "system/scene/registration.hpp"
#include "system/sounds/sound_player_system.hpp"
#include "ui/animation/animate_popup_in_out.hpp"
#include "ui/animation/animate_time_line.hpp"

namespace zolvek::app {

using namespace extension::runtime::ui::animate;

// A quick start shows no spinner: it would only flash.
static constexpr float kSecondsBeforeSpinner = 0.8f;

static timeline::AnimateTimeLine* AddLoadingAnimation(engine::Parent canvas) {
  engine::SceneObject* spinner =
      engine::Group(canvas, {488, 1480, 104, 104, engine::Center | engine::Bottom}, "loading");
  spinner->Add<engine::CanvasGroup>()->SetAlpha(0);
  spinner->Add<skin::Spinner>();
  AnimatePopupInOut* fade = AnimateDim(spinner);

  auto* animation = canvas.object->Add<timeline::AnimateTimeLine>();
  animation->_resetAtEnd = true;
  animation->_actions = {{"the spinner", kSecondsBeforeSpinner, {}}};
  animation->_actions[0].CorvoActions.Add(fade, [fade] { fade->AnimateIn(false); });
  return animation;
}

static void BuildBootScene(engine::SceneBuilder& scene) {
  engine::SceneObject* services = scene.Add("services");
  system::scene::Registration::Current().AddServices(services);

  auto* loader = system::scene::AddPrepared<GameLoader>(scene, "boot");
  loader->_authenticationBackgroundScene = &controller::AuthenticationBackgroundScene();
  loader->_gameServicesHolder = services;
  loader->_loginContext = &system::scene::LoginContext();
  loader->_loadingAnimation = AddLoadingAnimation(loader);
  loader->_menuPlaylist = &system::sounds::MenuPlaylist();
}

void RegisterBoot(system::scene::Registration& registration) {
  auto& boot = system::scene::SceneAt("boot/loading");
  registration.Scene(boot, BuildBootScene);
  system::scene::BootContext().AddToGroup(0, controller::AuthenticationBackgroundScene());
  system::scene::BootContext().AddToGroup(0, boot);
}

}  // namespace zolvek::app
