/*
 * Runs the page with the buttons for playing at once, signing in and registering, together with
 * the list of languages. A click on a button plays a sound and passes on an event, while a click
 * on a flag starts LoadLanguage, which hides the form, waits for the texts and shows the form
 * again. BuildChoicePageScene makes the parts and hands them to the view and the controller, whose
 * other methods use them without a check.
 */
#include "login/pages/choice_page.hpp"

#include "login/pages/outside_buttons.hpp"
#include "skin/type.hpp"
#include "system/screens/add_screen.hpp"
#include "system/sounds/click.hpp"
#include "system/text/i_client_text_service.hpp"
#include "ui/shared/languages/languages_list.hpp"

namespace zolvek::ui::register_ {

void RegisterCanvas::Build() {
  _languageListAdaptater->Build();
  _languageListAdaptater->Adapt();
}

void RegisterCanvas::Open() {
  LoadedLanguage();
  FormPage::Open();
}

void RegisterCanvas::DisplayLoading() {
  _toFadeContent->SetActive(false);
  _textLoading->SetActive(true);
}

// An active form means that no loading was on display, so a call then, such as the one from Open,
// does not run the animation again.
void RegisterCanvas::LoadedLanguage() {
  _textLoading->SetActive(false);
  if (_toFadeContent->IsActive()) return;
  _toFadeContent->SetActive(true);
  AnimateForms();
}

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

void RegisterCanvasUIController::AddLinks() {
  View().Language().ClicOnAFlag.Add(this, &RegisterCanvasUIController::ChangeCountry);
}

void RegisterCanvasUIController::BuildUi() {
  engine::LogInfo("BUILD REGISTER");
  BuildRegisterCanvas();
}

void RegisterCanvasUIController::Open() {
  ui::register_::OfferOwnStore(_googleButton, _iosButton);
  View().Open();
}

void RegisterCanvasUIController::Click(const engine::Event<>& event) {
  system::sounds::PlayClick();
  event();
}

void RegisterCanvasUIController::ChangeCountry(const std::string& country) {
  StartRoutine(LoadLanguage(country));
}

// The country is taken by value because the routine goes on after ChangeCountry has returned, when
// a reference to the caller's string could already be dead.
engine::Routine RegisterCanvasUIController::LoadLanguage(std::string country) {
  View().DisplayLoading();
  engine::RoutineHandle loaded =
      system::Get<AshvarKradel::Texts::IClientTextService>()->DownloadAndLoad(country);
  co_await loaded;
  BuildRegisterCanvas();  // when the texts did not come, the old language's flag is the chosen one again
  LoadedLanguage();
}

system::scene::TypedScene& ChoicePageScene() {
  return system::scene::SceneAt("login/choice");
}

void BuildChoicePageScene(engine::SceneBuilder& scene) {
  using Controller = RegisterCanvasUIController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, ChoicePageScene());

  skin::Form form = view->AddForm();
  form.AddMainButton({"_PLAY_NOW", "Jouer maintenant"})->_clicked.Add(controller, &Controller::ClicOnPlayNow);
  auto [left, right] = form.SplitLine();
  form.AddButton(left, {"_HAVE_ACCOUNT", "J’ai un compte"})
      ->_clicked.Add(controller, &Controller::ClicOnSignIn);
  form.AddButton(right, {"_CREATE_ACCOUNT", "Créer un compte"})
      ->_clicked.Add(controller, &Controller::ClicOnRegister);

  // All three callbacks have the same type, so a swap would still compile and send players to the
  // wrong sign-in. The order is Google, Game Center, Facebook.
  auto outside = ui::register_::AddOutsideButtons(form, {controller, &Controller::ClicOnConnectWithGoogle},
                                                  {controller, &Controller::ClicOnConnectWithIOSGameCenter},
                                                  {controller, &Controller::ClicOnConnectWithFaceBook});
  controller->_googleButton = outside.google;
  controller->_iosButton = outside.gameCenter;

  view->_languageListAdaptater = ui::optionInfos::languages::MakeLanguagesList(form.Panel(), form.Line());
  view->_languages = view->_languageListAdaptater->_languagesList;
  // The panel holds the buttons and the languages alike, so DisplayLoading turns both off
  // together. The loading text hangs on the canvas instead, or it would vanish with them.
  view->_toFadeContent = form.Panel();
  view->_textLoading = skin::Label(canvas, {32, 1480, 1016, 104, engine::Center | engine::Bottom},
                                   type::PanelTitle, {"_LOADING", "Chargement…"}, skin::Align::Center)
                           ->Owner();
}

}  // namespace zolvek::controller
