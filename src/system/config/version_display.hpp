#pragma once
#include <string>

#include "engine/base/color.hpp"
#include "engine/ui/text.hpp"
#include "extension/utils/singletons.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"

namespace zolvek::version {

class ApplicationIdentification : public utils::AScriptableObjectSingleton<ApplicationIdentification> {
 public:
  std::string PackageName, Version;
  int BundleVersionCode = 0;
  std::string AssetDefaultPath() const override {
    return "Assets/Common/Data/ApplicationIdentification.asset";
  }
};

// Write the version, or the number of the build, into a text as soon as they are there.
class ApplicationVersionDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  void OnCreate() override;
};
class BundleVersionDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  void OnCreate() override;
};

// The overlay lies over all that comes before the main menu.
void RegisterVersion(system::scene::Registration& registration);

}  // namespace zolvek::version

namespace zolvek::ui::version::overlay {

// Shows the client's version over everything else. It registers nowhere and needs no context.
class VersionOverlayController : public controller::BaseUIController {
 public:
  // set in the scene
  engine::Ref<engine::Text> _versionText;
  engine::Ref<engine::SceneObject> _canvas;

  void BuildController() override;
  void BuildUi() override;
  void Open() override { _canvas->SetActive(true); }
  void Close() override { _canvas->SetActive(false); }

 protected:
  void Map() override {}
  void UnMap() override {}
  void AddLinks() override {}
  void RemoveLinks() override {}

 private:
  bool Show();
  engine::Routine WaitForProfile();
  engine::Ref<GameProfileSetup> _gameProfileService;
};

}  // namespace zolvek::ui::version::overlay

namespace zolvek::utils {

// Sixty frames a second from here on.
class FramerateSetterOnAwake : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace zolvek::utils

// The colours that scenes share.
class Palette : public engine::Asset {
 public:
  engine::Color Green, FlashyGreen, Emerald, Orange, Red, Purple, Brown, Pale, Yellow, Coldgrey, Blue, Grey,
      White;
  engine::Color myMessagesColorInTchat, othersMessagesColorInTchat;
};
