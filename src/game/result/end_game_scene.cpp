#include "contracts/match/scenes.hpp"
#include "game/result/end_game_ui_controller.hpp"
#include "skin/blocks/label.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/type.hpp"
#include "system/screens/frames/frames.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_text.hpp"

namespace zolvek::controller {

using ui::pastgamepreview::EndGamePreview;

// A pill whose number counts up.
static EndGamePreview::Counter* MakeGainCounter(engine::Parent gains, float x, float width, const char* name,
                                                const skin::Words& words) {
  engine::Shape* pill = skin::Surface(gains, {x, 0, width, 0}, look::Well);
  skin::Label(pill, {28, 0, -132, 0}, type::Second, words)->SetSmallest(0.7f);
  auto* counter = engine::Add<EndGamePreview::Counter>(pill);
  counter->_text = skin::Label(pill, {width - 132, 0, 104, 0}, {engine::Font::Black, 44, palette::kBrass}, {},
                               engine::Align::Right);
  counter->_text->SetSmallest(0.5f);
  counter->_text->Owner()->SetName(name);
  counter->_timeAnimation = 0.6f;
  counter->_ease = ease::Out();
  return counter;
}

static void AddGains(EndGamePreview* view, engine::Parent body, float y) {
  engine::SceneObject* gains = engine::Group(body, {32, y, -32, 96, engine::Middle});
  view->_xpCounter = MakeGainCounter(gains, 0, 330, "experience", {"_RESULT_EXPERIENCE", "Expérience"});
  view->_coinCounter = MakeGainCounter(gains, 346, 276, "coins", {"_RESULT_COINS", "Pièces"});
  view->_xpCounter->_preText = view->_coinCounter->_preText = std::string("+");
  view->_eloCounter = MakeGainCounter(gains, 638, 378, "points", {"_RESULT_POINTS", "Total de points"});
  engine::Shape* reason = skin::Surface(gains, {0, 0, 622, 0}, look::Well);
  skin::Label(reason, {28, 0, -28, 0}, {engine::Font::Black, 40, palette::kErrorText},
              {"_RESULT_LEFT", "Temps écoulé : combat perdu"}, engine::Align::Center)
      ->SetSmallest(0.7f);
  view->_leftFightBadge = reason->Owner();
}

void BuildEndGameScene(engine::SceneBuilder& scene) {
  using Self = EndGameUIController;
  using enum skin::Kind;
  constexpr float kTop = 80;
  constexpr skin::Words kPlayAgain{"_RESULT_PLAY_AGAIN", "Rejouer"};

  auto stage = ui::AddStage<Self>(scene, EndGameScene());
  auto button = [&](skin::Kind kind, const skin::Words& words, void (Self::*action)()) {
    skin::Button* made = skin::MakeButton(stage.body, EndGamePreview::kLoneButton, kind, words).button;
    made->_clicked.Add(stage.controller, action);
    return made;
  };

  EndGamePreview* view = stage.view;
  view->_profileOpener = {stage.controller, &Self::OpenProfileMenu};
  view->AddSummaryAndDecks(stage.body, kTop);
  AddGains(view, stage.body, kTop + EndGamePreview::kHeight + 24);
  view->_playAgainButton = button(Felt, kPlayAgain, &Self::StartMatchmaking);
  SetPlace(view->_playAgainButton->Owner(), EndGamePreview::kLeftButton);
  view->_lonePlayAgainButton = button(Green, kPlayAgain, &Self::StartMatchmaking);
  view->_continueButton = button(Green, {"_CONTINUE", "Continuer"}, &Self::CloseAction);
  view->_openChestButton = button(Green, {"_RESULT_OPEN_CHEST", "Ouvrir le coffre"}, &Self::OpenChestMenu);
  stage.frame->BackKeyPresses(view->_continueButton.get());
  stage.frame->_onLeave = {stage.controller, &Self::CloseAction};
  view->_closeButton = stage.frame->AddCross();
}

}  // namespace zolvek::controller
