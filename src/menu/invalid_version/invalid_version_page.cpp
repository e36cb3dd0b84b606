#include "menu/invalid_version/invalid_version_page.hpp"

#include "contracts/menu/scenes.hpp"
#include "data/contents/data_service.hpp"
#include "engine/platform/platform.hpp"
#include "skin/blocks/popup.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/show.hpp"

namespace zolvek::controller {

void PopupInvalidClientVersionController::BuildUi() {
  _sceneParameters->UpdateUrl = system::Get<AshvarKradel::Data::DataService>()->UpdateUrl();
  View().Build();
}

void PopupInvalidClientVersionController::OnShowButtonClick() {
  engine::Platform::Current().OpenAddress(_sceneParameters->UpdateUrl);
}

void BuildInvalidVersionScene(engine::SceneBuilder& scene) {
  using Controller = PopupInvalidClientVersionController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, InvalidVersionScene());
  view->_sceneParameters = controller->_sceneParameters =
      &ui::Parameter<ui::controller::PopupInvalidClientVersionServerScenesData>();

  skin::QuestionPopup popup = skin::MakeQuestionPopup(canvas, symbol::Warning);
  skin::Show(popup.frame.title, {"_UPDATE_TITLE", "Nouvelle version"});
  skin::Show(popup.text,
             {"_UPDATE_TEXT", "Cette version du jeu est trop ancienne. Mets-la à jour pour continuer."});
  skin::Show(popup.yes.text, {"_UPDATE", "Mettre à jour"});
  popup.no->Owner()->SetActive(false);
  popup.yes->_clicked.Add(controller, &Controller::OnShowButtonClick);
  view->_showButton = popup.yes.button;
}

}  // namespace zolvek::controller
