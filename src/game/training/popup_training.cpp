/*
 * Offers three ways to train from one popup. BuildTrainingPopupScene adds the buttons and ties
 * them to the controller's methods; two of these start a search and close the popup, while the
 * third opens the list of past games.
 */
#include "game/training/popup_training.hpp"

#include "contracts/match/i_matchmaking_service.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/match/start_search.hpp"
#include "contracts/modes/last_game_list.hpp"
#include "contracts/modes/scenes.hpp"
#include "skin/controls/button.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::controller {

using namespace AshvarKradel::Game;

void PopupTrainingUIController::PlayFreeGame() {
  system::sounds::PlayClick();
  StartSearch("training", ContextPage::TRAINING_PAGE);
  ui::HideScene(TrainingPopupScene());
}

void PopupTrainingUIController::PlayMirrorMatch() {
  system::sounds::PlayClick();
  // The same mode name goes to the service and to the search screen, so change both together.
  system::Get<IMatchmakingService>()->SearchAfterTimeOffset("trainingMirror");
  OpenSearchScreen(ContextPage::TRAINING_PAGE, "trainingMirror");
  ui::HideScene(TrainingPopupScene());
}

void PopupTrainingUIController::PlayReplayTheMatch() {
  system::sounds::PlayClick();
  // The list gets this popup as the scene to go back to, and the popup is not hidden here as it is
  // for the searches.
  ui::Parameter<ui::controller::LastGameListServerScenesData>().DefaultBackTypedScene = &TrainingPopupScene();
  ui::Parameter<ui::controller::LoadingFightServerScenesData>().Context = ContextPage::TRAINING_PAGE;
  ui::ShowScene(PastGamesScene());
}

void BuildTrainingPopupScene(engine::SceneBuilder& scene) {
  using Self = PopupTrainingUIController;
  using enum skin::Kind;
  auto popup = ui::AddPopup<Self>(
      scene, TrainingPopupScene(),
      {.height = 786, .medal = symbol::Fight, .title = {"_TRAINING_TITLE", "Entraînement"}});
  popup.frame->_closesWithTabs = true;
  // Buttons are 136 high and their tops 160 apart, which leaves 24 between them: the first ends at
  // 266 + 136 = 402 and the next begins at 426.
  auto choice = [&](float y, skin::Kind kind, const skin::Words& words, void (Self::*play)()) {
    skin::MakeButton(popup.body, {56, y, -56, 136}, kind, words)->_clicked.Add(popup.controller, play);
  };
  choice(266, Paper, {"_TRAINING_MIRROR", "Match miroir"}, &Self::PlayMirrorMatch);
  choice(426, Paper, {"_TRAINING_REPLAY", "Rejouer un match"}, &Self::PlayReplayTheMatch);
  choice(586, Green, {"_TRAINING_FREE", "Partie libre"}, &Self::PlayFreeGame);
}

}  // namespace zolvek::controller
