#include "menu/settings/option_infos.hpp"

#include "engine/platform/platform.hpp"
#include "menu/settings/option_panel_ui_controller.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::optionInfos {

void OptionInfosCanvas::Build(const UserPersonalInfo& userInfos, const volume::VolumesInfo& volumesInfo,
                              const languages::LanguagesInfo& languagesInfo) {
  _userPersonalInfos->Build(userInfos);
  _volumeBars->Build(volumesInfo);
  _languagesList->Build(languagesInfo);
}

namespace form {

using enum ui::form::InfosGenericForm::FormType;

void UserPersonalInfos::OpenPseudoChangeForm() {
  _optionsPanelController->OpenGenericForm(
      {USERNAME_CHANGE, _userPersonalInfo.ChangeUsernameCost, _userPersonalInfo.HasAlreadyChangeUsername});
}

void UserPersonalInfos::OpenPasswordChangeForm() {
  _optionsPanelController->OpenGenericForm({PASSWORD_CHANGE});
}

void UserPersonalInfos::OpenEmailChangeForm() {
  _optionsPanelController->OpenGenericForm({MAIL_CHANGE});
}

void UserPersonalInfos::CopyLogs() {
  system::sounds::PlayClick();
  _optionsPanelController->CopyToClipboard();
}

void UserPersonalInfos::ClearLogs() {
  system::sounds::PlayClick();
  _optionsPanelController->ClearLogs();
}

void UserPersonalInfos::OpenContactUsWebsite() {
  system::sounds::PlayClick();
  _optionsPanelController->SendLogErrorByMail();
  engine::Platform::Current().OpenAddress(system::Get<GameProfileSetup>()->Profile().url_root_website +
                                          "index.php");
}

}  // namespace form
}  // namespace zolvek::ui::optionInfos
