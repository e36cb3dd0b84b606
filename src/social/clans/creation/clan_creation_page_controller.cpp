#include "social/clans/creation/clan_creation_page_controller.hpp"

#include "contracts/clans/scenes.hpp"
#include "skin/controls/button.hpp"
#include "skin/controls/field.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

static constexpr const char* BAD_NAMES[] = {"Bad team name", "Illegal name", "Already used name",
                                            "empty name"};

static bool RefusesTheName(const std::vector<std::string>& errors) {
  for (const std::string& error : errors)
    for (const char* words : BAD_NAMES)
      if (error.find(words) != std::string::npos) return true;
  return false;
}

void ClanCreationPageController::BuildUi() {
  if (!std::exchange(_isBuilt, true)) View().form->Show({.Location = ""});
}

void ClanCreationPageController::OpenSearchClanMenu() {
  system::sounds::PlayClick();
  ui::Run(_searchScenes);
}

void ClanCreationPageController::Confirm() {
  system::sounds::PlayClick();
  if (!_creation.Running()) _creation = StartRoutine(Create());
}

engine::Routine ClanCreationPageController::Create() {
  ui::clan::Clan wished;
  View().form->WriteTo(wished);
  auto creation = _clanService->CreateClan(View().teamNameInput->GetText(), wished.Description, wished.Type,
                                           wished.MinimumScoreRequirement, wished.Location);
  View().confirmButton->SetInteractable(false);
  co_await creation;
  View().confirmButton->SetInteractable(true);
  if (creation->Success()) co_return;
  if (RefusesTheName(creation->Errors()))
    co_return ui::popup::Tell({"_POPUP_TEAM_CREATION_FAILED_CONTENT", "The given name is not allowed"});
  ui::popup::TellNoAnswerFromServer();
  _clanService->UpdateLocalPlayerClanInformations();  // only the reply may have been lost
}

void BuildClanCreationScene(engine::SceneBuilder& scene) {
  using Page = ClanCreationPageController;
  constexpr int kLongestName = 24;
  auto [page, view, body, frame] =
      ui::AddInnerPage<Page>(scene, ClanCreationScene(), {"_CLAN_CREATE", "Créer un clan"});
  page->_searchScenes = {{}, {&ClanSearchScene()}, {&ClanCreationScene()}};
  frame->_onLeave = {page, &Page::OpenSearchClanMenu};
  frame->_closesWithTabs = false;

  engine::Shape* panel = skin::Surface(body, {32, 324, -32, 236 + ui::clan::ClanForm::kHeight}, look::Panel);
  skin::Label(panel, {44, 28, -32, 40}, type::Second, {"_CLAN_NAME", "Nom"});
  view->teamNameInput = skin::MakeTextField(panel, {32, 74, -32}, {"_CLAN_NAME_HINT", "Nom du clan"}).input;
  view->teamNameInput->_mostLetters = kLongestName;
  view->form = ui::clan::MakeClanForm(panel, {32, 196, -32});
  view->confirmButton = skin::MakeButton(body, {150, 1576, 780, 140, engine::Center | engine::Bottom},
                                         skin::Kind::Green, {"_CLAN_CONFIRM", "Créer"})
                            .button;
  view->confirmButton->_clicked.Add(page, &Page::Confirm);
}

}  // namespace zolvek::controller
