/*
 * Lets a player link the account to Google Play, Facebook or a mail address with a password.
 * BuildUi lists the outside accounts, whose buttons come back to LinkPlatform by name, while the
 * mail form goes through LinkButton, which checks the fields first. Both ways start a request at
 * the authentication service and pass it to Follow, which closes the page on success and otherwise
 * shows the failure's message if there is one.
 */
#include "menu/account/account_page.hpp"

#include "contracts/menu/scenes.hpp"
#include "engine/platform/platform.hpp"
#include "menu/sky_emblem.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "skin/look.hpp"
#include "skin/symbols.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/shared/fields/hints.hpp"
#include "ui/shared/sign_in.hpp"

namespace zolvek::controller {

using namespace ui::optionInfos;

void OptionMenuAccountUIController::BuildUi() {
  // Assigning {} empties the lists of an earlier build. The two names then refer to the members of
  // the parameter itself, so what is pushed below lands in the shared AccountInfo and not in a
  // copy.
  auto& [links, sprites] = _parameter->AccountInfo = {};
  AddGoogleLink(links, sprites);
  // A name and its symbol are pushed as a pair because the lists are matched by index: 0 is Google
  // Play, 1 is Facebook.
  links.push_back(FACEBOOK_OPTION);
  sprites.push_back(symbol::Friends);
  View().Build(links, sprites);
  // A password left from before is dropped when the page is built again; the mail address stays.
  _password->SetText("");
}

void OptionMenuAccountUIController::AddGoogleLink(std::vector<std::string>& links,
                                                  std::vector<char32_t>& linkSprites) {
  links.push_back(GOOGLE_PLAY_OPTION);
  linkSprites.push_back(symbol::GooglePlay);
}

void OptionMenuAccountUIController::AddIOSLink(std::vector<std::string>& links,
                                               std::vector<char32_t>& linkSprites) {
  links.push_back(IOS_GAMECENTER_OPTION);
  linkSprites.push_back(symbol::GameCenter);
}

// Compares with the same constants that BuildUi used as names. A link renamed for display alone
// would match nothing here, and its button would do nothing.
void OptionMenuAccountUIController::LinkPlatform(const std::string& platform) {
  engine::Platform& phone = engine::Platform::Current();
  // CanSignIn is asked before the request is made, so when it says no, nothing is sent and the
  // page stays open.
  if (platform == GOOGLE_PLAY_OPTION && ui::CanSignIn(phone.GooglePlay()))
    Follow(_authenticationService->LinkGooglePlay());
  if (platform == FACEBOOK_OPTION && ui::CanSignIn(phone.Facebook()))
    Follow(_authenticationService->LinkFacebook());
  if (platform == IOS_GAMECENTER_OPTION) Follow(_authenticationService->LinkAppleGameCenter());
}

// The page closes like any form that is done. A player who has turned down the phone's own question needs no
// telling.
void OptionMenuAccountUIController::Follow(Link link) {
  // The parameter is moved away here, so the message has to be read from the link that .otherwise
  // is given.
  ui::CallServer(this, std::move(link),
                 {.then = [this](auto&) { CloseAction(); },
                  .otherwise =
                      [](auto& link) {
                        if (auto& message = link.Message()) ui::popup::TellFailure(*message);
                      }});
}

void OptionMenuAccountUIController::LinkButton() {
  system::sounds::PlayClick();
  _validator->ValidateInputfields();
  // Stops before the request, so the service is not asked with a mail address or password that the
  // page's own rules turn down.
  if (!_validator->IsAllInputfieldsValid) return;
  engine::LogInfo("Begin operation");
  Follow(_authenticationService->LinkMailPassword(_mail->GetText(), _password->GetText()));
}

void BuildAccountPageScene(engine::SceneBuilder& scene) {
  using Controller = OptionMenuAccountUIController;
  auto [controller, view, body, frame] =
      ui::AddPage<Controller>(scene, AccountPageScene(), {"_LINK_ACCOUNT", "Lier mon compte"}, look::HomeSky);
  controller->_closeAction = ui::controller::SceneController::ToHide(AccountPageScene());
  controller->_parameter = &ui::Parameter<ui::controller::AccountOptionSceneParameter>();
  frame->_onLeave = {controller, &Controller::CloseAction};

  ui::AddSkyEmblem(body, symbol::Locked);
  skin::Form form = view->AddForm();
  form.AddText(
      {"_LINK_TEXT", "Un compte lié te suit sur tous tes téléphones, avec tes cartes et tes decks."});
  view->_accountLinkList = engine::Make<ui::accounts::AccountLinkList>(form.Panel(), form.Line());
  // The list is itself the parent of its buttons, so when InstantiateLinks clears the parent, the
  // rest of the form is left alone.
  view->_accountLinkList->_parentOfAccountLinks = view->_accountLinkList->Owner();
  view->_accountLinkList->_optionMenu = controller;

  form.AddDivider({"_LOGIN_OR", "ou"});
  // One validator takes both fields, so LinkButton stops when either of them is wrong.
  controller->_validator = AddValidator<MailPasswordAccountLinker>(controller);
  controller->_mail = controller->_validator->Check<InputfieldEmailOption>(form.AddField(kMailHint));
  controller->_password =
      controller->_validator->Check<InputfieldPasswordOption>(form.AddField(kPasswordHint, true));
  form.AddMainButton({"_LINK_MAIL", "Lier à cette adresse"})
      ->_clicked.Add(controller, &Controller::LinkButton);
}

}  // namespace zolvek::controller
