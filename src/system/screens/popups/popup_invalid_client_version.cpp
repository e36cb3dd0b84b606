#include "system/screens/popups/popup_invalid_client_version.hpp"

#include "engine/controls/button.hpp"
#include "engine/platform/platform.hpp"

namespace zolvek::ui {

controller::PopupInvalidClientVersionServerScenesData::PopupInvalidClientVersionServerScenesData()
    : UpdateUrl("market://details?id=" + engine::Platform::Current().ApplicationId()) {}

void mainmenu::PopupInvalidClientVersionCanvas::Build() {
  _showButton->SetInteractable(!_sceneParameters->UpdateUrl.empty());
}

}  // namespace zolvek::ui
