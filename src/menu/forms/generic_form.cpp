/*
 * Shows one of three account forms on a shared page, with a symbol to match. The controller passes
 * the request from the scene parameter to Build, which empties the fields, hides all forms and
 * activates the requested one.
 */
#include "menu/forms/generic_form.hpp"

#include "menu/sky_emblem.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/look.hpp"
#include "skin/symbols.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::form {

void GenericForm::Build(InfosGenericForm infos) {
  // Stored before DisplayForm, since the nickname form reads its cost from _infos.
  _infos = infos;
  // Emptied on each build, so a password typed earlier does not reappear.
  for (auto* field : Owner()->GetAll<engine::InputField>(true)) field->SetText("");
  DisplayForm(infos.Type);
}

void GenericForm::DisplayForm(InfosGenericForm::FormType formType) {
  // Hiding all three first leaves at most one visible.
  DeactivateAllForm();
  switch (formType) {
    case InfosGenericForm::FormType::USERNAME_CHANGE:
      _emblem->SetSymbol(symbol::Edit);
      return BuildPseudoChangeForm();
    case InfosGenericForm::FormType::PASSWORD_CHANGE:
      _emblem->SetSymbol(symbol::Locked);
      return BuildPasswordChangeForm();
    case InfosGenericForm::FormType::MAIL_CHANGE:
      _emblem->SetSymbol(symbol::Mail);
      return BuildEmailChangeForm();
  }
}

void GenericForm::DeactivateAllForm() {
  _changePseudoForm->Owner()->SetActive(false);
  _changePasswordForm->Owner()->SetActive(false);
  _changeEmailForm->Owner()->SetActive(false);
}

}  // namespace zolvek::ui::form

void zolvek::controller::BuildGenericFormScene(engine::SceneBuilder& scene) {
  using namespace ui::form;
  auto [controller, view, body, frame] = ui::AddPage<ControllerGenericForm>(
      scene, GenericFormScene(), {"_MY_ACCOUNT", "Mon compte"}, look::HomeSky);
  controller->_sceneParameter = &ui::Parameter<ui::controller::GenericFormServerSceneParameter>();
  controller->_menuCloser = ui::controller::SceneController::ToHide(GenericFormScene());
  // Leaving through the frame runs CloseMenu, which hides this scene.
  frame->_onLeave = {controller, &ControllerGenericForm::CloseMenu};
  view->_emblem = ui::AddSkyEmblem(body, symbol::Edit);
  // Each form gets a panel of its own, so it can be hidden separately.
  view->_changePseudoForm = MakePseudoChangeForm(view->AddForm());
  view->_changePasswordForm = MakePasswordChangeForm(view->AddForm());
  view->_changeEmailForm = MakeEmailChangeForm(view->AddForm());
}
