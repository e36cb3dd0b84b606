/*
 * Declares the view and the controller of the page with the ways in. The button handlers lead
 * through Click to events, so whoever listens decides what comes next and the page itself starts
 * no log-in. A change of language stays inside: the controller waits for the texts while the view
 * shows a loading text in place of its form.
 */
#pragma once
#include "engine/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/form_page.hpp"

namespace zolvek::ui::optionInfos::languages {
class LanguagesList;
class LanguagesListAdaptater;
}  // namespace zolvek::ui::optionInfos::languages

namespace zolvek::ui::register_ {

class RegisterCanvas final : public FormPage {
 public:
  // set in the scene
  engine::Ref<optionInfos::languages::LanguagesListAdaptater> _languageListAdaptater;
  engine::Ref<optionInfos::languages::LanguagesList> _languages;
  // Once the page is open, one of the two is shown at a time: DisplayLoading turns the text on and
  // the form off, and LoadedLanguage does the reverse.
  engine::Ref<engine::SceneObject> _toFadeContent, _textLoading;

  optionInfos::languages::LanguagesList& Language() const { return *_languages; }
  void Build();
  void Open() override;
  void DisplayLoading();
  void LoadedLanguage();
};

}  // namespace zolvek::ui::register_

namespace zolvek::controller {

// The first page that a new player sees: all the ways in, and the languages.
class RegisterCanvasUIController
    : public ui::controller::UIController<RegisterCanvasUIController, ui::register_::RegisterCanvas> {
 public:
  engine::Ref<engine::Button> _googleButton, _iosButton;  // set in the scene

  // OnPlayButtonClick comes from the button for players who have an account, OnPlayNowButtonClick
  // from the one for playing at once.
  engine::Event<> OnPlayNowButtonClick, OnPlayButtonClick, OnRegisterButtonClick;
  engine::Event<> OnRegisterWithFacebookButtonClick, OnRegisterWithGoogleButtonClick,
      OnRegisterWithIOSGameCenterButtonClick;

  void ClicOnPlayNow() { Click(OnPlayNowButtonClick); }
  void ClicOnSignIn() { Click(OnPlayButtonClick); }
  void ClicOnRegister() { Click(OnRegisterButtonClick); }
  void ClicOnConnectWithFaceBook() { Click(OnRegisterWithFacebookButtonClick); }
  void ClicOnConnectWithGoogle() { Click(OnRegisterWithGoogleButtonClick); }
  void ClicOnConnectWithIOSGameCenter() { Click(OnRegisterWithIOSGameCenterButtonClick); }

  void ChangeCountry(const std::string& country);
  void LoadedLanguage() { View().LoadedLanguage(); }
  // Runs again after a language has been loaded, so View().Build() has to bear being repeated.
  void BuildRegisterCanvas() { View().Build(); }
  void BuildUi() override;
  void Open() override;

 private:
  void AddLinks() override;
  static void Click(const engine::Event<>& event);
  engine::Routine LoadLanguage(std::string country);
};

system::scene::TypedScene& ChoicePageScene();
void BuildChoicePageScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
