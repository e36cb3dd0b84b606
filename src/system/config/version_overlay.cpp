/*
 * Puts the client's version on a screen of its own during login and game data loading.
 * RegisterVersion copies the version into the shared application identification, then registers
 * the scene and adds it to group 0 of both contexts. When the scene runs, the controller looks for
 * the profile service, once a frame if need be, and opens the canvas only after it has found it.
 */
#include "system/config/version_overlay.hpp"

#include "engine/platform/platform.hpp"
#include "skin/blocks/label.hpp"
#include "system/config/application_identification.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/add_screen.hpp"

namespace zolvek::ui::version::overlay {

void VersionOverlayController::BuildController() {
  if (!Show()) StartRoutine(WaitForProfile());
}

bool VersionOverlayController::Show() {
  _gameProfileService = system::Get<GameProfileSetup>();
  if (!_gameProfileService) return false;
  // Needs the service found above, and comes before Open so that the canvas appears with its text
  // already in place.
  BuildUi();
  Open();
  return true;
}

engine::Routine VersionOverlayController::WaitForProfile() {
  while (!Show()) co_await engine::NextFrame();
}

void VersionOverlayController::BuildUi() {
  _versionText->SetText(_gameProfileService->Profile().GetApplicationVersionString());
}

}  // namespace zolvek::ui::version::overlay

namespace zolvek::version {

static system::scene::TypedScene& VersionScene() {
  return system::scene::SceneAt("version/overlay");
}

static void BuildVersionScene(engine::SceneBuilder& scene) {
  auto [controller, view, canvas] =
      ui::AddScreen<ui::version::overlay::VersionOverlayController>(scene, VersionScene());
  // BuildUi and Open use these two references without a check, so both must be set before the
  // controller is built.
  controller->_canvas = canvas;
  controller->_versionText = skin::Label(canvas, {140, 1872, 800, 32, engine::Center | engine::Bottom},
                                         type::Smallest, {}, skin::Align::Center);
}

void RegisterVersion(system::scene::Registration& registration) {
  auto& assets = engine::AssetLibrary::Current();
  const ConfigSite& site = assets.Shared<kradel::config::ConfigSiteWrapper>().Profile;
  auto& application = assets.Shared<ApplicationIdentification>("application");
  application.PackageName = engine::Platform::Current().ApplicationId();
  // A copy: the site's version must be final by now. With "1.2.3" the build number below becomes
  // 1002003.
  application.Version = site.GetApplicationVersionString();
  application.BundleVersionCode = site.GetApplicationVersion();

  registration.Scene(VersionScene(), BuildVersionScene);
  for (auto* context : {&system::scene::LoginContext(), &system::scene::GameDataLoadingContext()})
    context->AddToGroup(0, VersionScene());
}

}  // namespace zolvek::version
