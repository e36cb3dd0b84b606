#pragma once
#include "contracts/menu/scenes.hpp"
#include "engine/names.hpp"
#include "menu/forms/change_forms.hpp"
#include "skin/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"

namespace zolvek::ui::form {

// Shows one of the three forms, empty.
class GenericForm final : public FormPage {
 public:
  // set in the scene
  engine::Ref<PseudoChangeForm> _changePseudoForm;
  engine::Ref<PasswordChangeForm> _changePasswordForm;
  engine::Ref<EmailChangeForm> _changeEmailForm;
  engine::Ref<skin::Icon> _emblem;

  void Build(InfosGenericForm infos);
  void DisplayForm(InfosGenericForm::FormType formType);
  void DeactivateAllForm();
  void BuildPseudoChangeForm() {
    _changePseudoForm->Build(_infos.CostPseudoChange, _infos.HasAlreadyChangedUsername);
  }
  void BuildPasswordChangeForm() { _changePasswordForm->Owner()->SetActive(true); }
  void BuildEmailChangeForm() { _changeEmailForm->Owner()->SetActive(true); }

 private:
  InfosGenericForm _infos;
};

// The page for changing the nickname, the password or the mail address.
class ControllerGenericForm : public controller::UIController<ControllerGenericForm, GenericForm> {
 public:
  // set in the scene
  engine::Ref<controller::GenericFormServerSceneParameter> _sceneParameter;
  controller::SceneController _menuCloser;

  void BuildUi() override { View().Build(_sceneParameter->Infos); }
  void CloseMenu() { _menuCloser.ExecuteActions(*_sceneSwitchEventMessenger); }
};

}  // namespace zolvek::ui::form

namespace zolvek::controller {
void BuildGenericFormScene(engine::SceneBuilder& scene);
}
