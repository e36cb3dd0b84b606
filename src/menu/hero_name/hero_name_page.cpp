#include "menu/hero_name/hero_name_page.hpp"

#include "data/player/account/change_nickname_operation.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/unicode.hpp"
#include "login/background.hpp"
#include "login/fields/hints.hpp"
#include "login/fields/inputfield_option.hpp"
#include "menu/startup_context_controller.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/popups.hpp"

void zolvek::ui::register_::RegisterCreateHeroesNameCanvas::Build() {
  engine::LogInfo("set text: " + _heroeNameSceneParameter->NameHeroe);
  _heroeName->SetText(_heroeNameSceneParameter->NameHeroe);
}

namespace zolvek::controller {

using namespace ui::optionInfos;

void RegisterCreateHeroeNameController::BuildUi() {
  engine::LogInfo("build create heroe name ?");
  View().Build();
}

void RegisterCreateHeroeNameController::Open() {
  engine::LogInfo("open create heroe scene ?");
  View().Open();
}

void RegisterCreateHeroeNameController::ClicOnContinue() {
  StartRoutine(ChangeName(View().GetName(), View().GetReferal()));
}

engine::Routine RegisterCreateHeroeNameController::ChangeName(std::string name, std::string referral) {
  auto change =
      system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->ChangeNickname(name, referral);
  auto wait = ui::popup::ShowWait();
  co_await change;
  wait.Hide();

  if (change->Success()) {
    _headerData->PlayerInfo.Name = name;
    system::Get<StartupContextController>()->HeroeNameCreated();
  } else if (std::string reason = change->MessageKeyText(); !reason.empty()) {
    ui::popup::ShowApprove(MessageWithOk({reason, reason}));
  } else {
    engine::LogWarning("No answer about the hero's name");
    ui::popup::TellNoAnswerFromServer();
  }
}

bool RegisterCreateHeroeNameController::PseudoTooLong(const std::string& pseudo) {
  int letters = engine::CountLetters(pseudo);
  return letters < kShortestNickname || letters > kLongestNickname;
}

bool RegisterCreateHeroeNameController::PseudoExist(const std::string&) {
  engine::LogError("Only the server knows whether a nickname is taken");
  return false;
}

void BuildHeroNameScene(engine::SceneBuilder& scene) {
  using Controller = RegisterCreateHeroeNameController;
  auto& assets = engine::AssetLibrary::Current();
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, HeroNameScene());
  controller->_headerData = &assets.Shared<ui::controller::ContentHeaderServerScenesData>();
  view->_heroeNameSceneParameter = &assets.Shared<ui::controller::RegisterCreateHeroesNameServerScenesData>();
  ui::register_::AddSkyAndName(canvas);

  skin::Form form = view->AddForm();
  form.AddTitle({"_HERO_NAME_TITLE", "Quel est ton nom de héros ?"});
  form.AddText(
      {"_HERO_NAME_TEXT", "Tes adversaires le verront à chaque combat. Garde celui-ci ou écris le tien."});
  view->_heroeName = form.AddField(kNicknameHint).input;
  view->_heroeName->_mostLetters = kLongestNickname;
  view->_referral = form.AddField({"_FIELD_REFERRAL", "Code de parrainage (facultatif)"}).input;
  form.AddMainButton({"_CONTINUE", "Continuer"})->_clicked.Add(controller, &Controller::ClicOnContinue);
}

}  // namespace zolvek::controller
