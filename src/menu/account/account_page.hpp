/*
 * Declares the page controller that links the account, with its scene parameter and the function
 * that builds its scene. The view, the parameter and the input references are wired from outside,
 * while the authentication service is held privately. An attempt is handed to Follow as a shared
 * link result.
 */
#pragma once
#include "engine/names.hpp"
#include "menu/account/account_links.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/popups.hpp"
#include "ui/shared/fields/inputfield_option.hpp"

namespace AshvarKradel::Networking::Authentication {
// Forward declarations are enough here because both types appear only as template arguments. Code
// that calls into them needs their full definitions.
struct IAuthenticationService;
struct ILinkOperationResult;
}  // namespace AshvarKradel::Networking::Authentication

namespace zolvek::ui::controller {

// Carries the account data into the page; the controller reaches it through _parameter.
struct AccountOptionSceneParameter : ServerSceneParameter {
  accounts::AccountsInfo AccountInfo;
};

}  // namespace zolvek::ui::controller

namespace zolvek::controller {

// Links the player's account to an outside one, or to a mail address with a password, so that it can be found
// again on another phone.
class OptionMenuAccountUIController
    : public ui::controller::UIController<OptionMenuAccountUIController, ui::accounts::AccountsCanvas> {
 public:
  static constexpr const char *GOOGLE_PLAY_OPTION = "GooglePlay", *FACEBOOK_OPTION = "Facebook",
                              *IOS_GAMECENTER_OPTION = "IOS GameCenter";

  // set in the scene
  ui::controller::SceneController _closeAction;
  engine::Ref<ui::controller::AccountOptionSceneParameter> _parameter;
  engine::Ref<ui::optionInfos::InputfieldsValidator> _validator;
  engine::Ref<engine::InputField> _mail, _password;

  void LinkPlatform(const std::string& platform);
  void LinkButton();
  // Dereferences the messenger, so it must be set before the page can be closed.
  void CloseAction() { _closeAction.ExecuteActions(*_sceneSwitchEventMessenger); }
  // Taken by value and moved on, so a caller can pass a temporary without a copy.
  void OpenPopupApprove(ui::popup::approve::InfosPopupApprove infos) {
    ui::popup::ShowApprove(std::move(infos));
  }
  // Static, so it runs without a page; both vectors belong to the caller.
  static void AddGoogleLink(std::vector<std::string>& links, std::vector<char32_t>& linkSprites);
  static void AddIOSLink(std::vector<std::string>& links, std::vector<char32_t>& linkSprites);

  void BuildUi() override;

 private:
  using Link = std::shared_ptr<AshvarKradel::Networking::Authentication::ILinkOperationResult>;

  // The shared pointer comes by value, which keeps the result alive at least for the length of the
  // call.
  void Follow(Link link);

  Uses<AshvarKradel::Networking::Authentication::IAuthenticationService> _authenticationService;
};

void BuildAccountPageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller

namespace zolvek::ui::optionInfos {
using MailPasswordAccountLinker = InputFieldsOf<zolvek::controller::OptionMenuAccountUIController>;
}
