#pragma once
#include "contracts/menu/scenes.hpp"
#include "engine/names.hpp"
#include "menu/settings/option_infos.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel::Data {
class DataService;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace zolvek::controller {

// Sound, language, the account's forms and the support.
class OptionPanelUIController
    : public ui::controller::UIController<OptionPanelUIController, ui::optionInfos::OptionInfosCanvas> {
 public:
  static constexpr double SECONDS_TO_WAIT_BEFORE_SAVE_ON_SERVER = 2;

  // set in the scene
  engine::Ref<ui::optionInfos::OptionSceneParameter> _parameter;
  engine::Ref<engine::Text> _deviceIdentifier;
  engine::Ref<engine::SceneObject> _deviceIdentifierPanel;

  void BuildUi() override { RetrieveNewSettings(); }

  void ChangeLanguage(const std::string& languageCode);
  void ChangeVolumeMusic(float newVolume);
  void ChangeVolumeFx(float newVolume);

  void OpenGenericForm(ui::form::InfosGenericForm infos);
  void CopyToClipboard();
  void ClearLogs();
  void SendLogErrorByMail();
  void CopyDeviceIdToClipboard();

 private:
  void AddLinks() override;
  void RetrieveNewSettings();
  void LetHear(float volume);
  engine::Routine LoadLanguage(std::string languageCode);

  Uses<AshvarKradel::Player::LocalPlayerAccountService> _playerAccount;
  Uses<AshvarKradel::Data::DataService> _dataService;
  Uses<system::sounds::SoundPlayerSystem> _soundPlayerSystem;
  engine::RoutineHandle _currentLanguageChange, _musicVolumeSaver, _fxVolumeSaver;
};

void BuildSettingsScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
