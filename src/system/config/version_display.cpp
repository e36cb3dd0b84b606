/*
 * Fills the version texts, runs the version overlay and sets the frame rate target. The overlay
 * tries to show itself when it is built; as long as no profile service is registered, a routine
 * tries again each frame.
 */
#include "system/config/version_display.hpp"

#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"

namespace zolvek {

void version::ApplicationVersionDisplayer::OnCreate() {
  _text->SetText(ApplicationIdentification::Instance()->Version);
}

void version::BundleVersionDisplayer::OnCreate() {
  _text->SetText(std::to_string(ApplicationIdentification::Instance()->BundleVersionCode));
}

namespace ui::version::overlay {

void VersionOverlayController::BuildController() {
  if (!Show()) StartRoutine(WaitForProfile());
}

bool VersionOverlayController::Show() {
  // Looked up anew on each try, so the service may be registered after the overlay was built.
  _gameProfileService = system::Get<GameProfileSetup>();
  if (!_gameProfileService) return false;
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

}  // namespace ui::version::overlay

void utils::FramerateSetterOnAwake::OnCreate() {
  engine::Now().targetFrameRate = 60;
}

}  // namespace zolvek
