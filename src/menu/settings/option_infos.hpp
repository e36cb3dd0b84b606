#pragma once
#include "menu/settings/volume_bars.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "ui/shared/languages/languages_list.hpp"

namespace zolvek::controller {
class OptionPanelUIController;
}

namespace zolvek::ui::controller {
struct OptionPanelServerScenesData : ServerSceneParameter {};
}  // namespace zolvek::ui::controller

namespace zolvek::ui::optionInfos {

struct UserPersonalInfo {
  std::string AvatarLink;
  int32_t ChangeUsernameCost = 100;  // in Vorn; the servers name none
  bool HasAlreadyChangeUsername = false;
};

struct OptionSceneParameter : controller::ServerSceneParameter {
  optionInfos::UserPersonalInfo UserPersonalInfo;
  volume::VolumesInfo VolumesInfo;
  languages::LanguagesInfo LanguagesInfo;
};

namespace form {

// The buttons about the account and the support.
class UserPersonalInfos : public engine::Component {
 public:
  engine::Ref<::zolvek::controller::OptionPanelUIController> _optionsPanelController;  // set in the scene

  void Build(const UserPersonalInfo& userInfos) { _userPersonalInfo = userInfos; }
  void OpenPseudoChangeForm();
  void OpenPasswordChangeForm();
  void OpenEmailChangeForm();
  void CopyLogs();
  void ClearLogs();
  void OpenContactUsWebsite();

 private:
  UserPersonalInfo _userPersonalInfo;
};

}  // namespace form

class OptionInfosCanvas : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<languages::LanguagesList> _languagesList;
  engine::Ref<volume::VolumeBars> _volumeBars;
  engine::Ref<form::UserPersonalInfos> _userPersonalInfos;

  void Build(const UserPersonalInfo& userInfos, const volume::VolumesInfo& volumesInfo,
             const languages::LanguagesInfo& languagesInfo);
};

// For a scene that names the values itself.
class OptionInfosAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<OptionInfosCanvas> _optionInfosCanvas;
  UserPersonalInfo _userPersonalInfo;
  volume::VolumesInfo _volumesInfo;
  languages::LanguagesInfo _languagesInfo;

  void Adapt() override { _optionInfosCanvas->Build(_userPersonalInfo, _volumesInfo, _languagesInfo); }
};

}  // namespace zolvek::ui::optionInfos
