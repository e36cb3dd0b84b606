/*
 * Puts the fight table together and wires its parts. BuildFightTableScene creates the screen, lets
 * AddTableParts make the objects in drawing order, then links the panels to the table and the
 * controller and connects clicks and events. The parts must exist before the wiring, which reaches
 * them through the fields that AddTableParts has filled.
 */
#include "game/table/fight_table_scene.hpp"

#include "contracts/match/scenes.hpp"
#include "game/table/cards/card_choice.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/clash/animate_fight.hpp"
#include "game/table/clash/fight_animation_time_line.hpp"
#include "game/table/dice/dice_choice.hpp"
#include "game/table/fight_game_rounds.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "skin/cards/dice.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "skin/symbols.hpp"
#include "system/screens/add_screen.hpp"

namespace zolvek::controller {

using namespace ui::fight;

// Leaves 9 at each side and splits the rest into six equal steps, with a die in the middle of
// each. A width of 498 gives steps of 80, dice of size 64 and a first centre 49 from the left.
static void DrawRestingDice(engine::Painter& painter, engine::Rect r, engine::State) {
  constexpr int kDice = 6;
  float step = (r.width - 18) / kDice;
  for (int i = 0; i < kDice; ++i)
    dice::Draw(painter, {r.x + 9 + step * (float(i) + 0.5f), r.Center().y}, 0.8f * step, dice::Face::Rolling);
}

// From back to front.
static void AddTableParts(FightGameUIController* controller, FightGame* table, engine::SceneObject* canvas) {
  Drawer& drawer = *canvas->Add<Drawer>();
  drawer._tray = skin::Surface(drawer.AddShelf(canvas), kTrayPlace, look::DiceTray)->Owner();
  drawer._restingDice = MakeFader(drawer._tray.get());
  skin::Surface(drawer._restingDice.get(), {}, DrawRestingDice);
  // Starts switched off to match the drawer's lowered state; Drawer::Show turns it on as soon as
  // the drawer begins to rise.
  drawer._tray->SetActive(false);
  table->_drawer = &drawer;
  table->_fightCardLister = engine::Make<FightCardLister>(canvas);
  table->_fighterRounds = MakeFightGameRounds(canvas, drawer);
  controller->_diceChoice = MakeDiceChoice(canvas);
  controller->_animationFight = MakeAnimateFight(canvas);
  table->_fightGameTinyCardDisplayer = MakeBenches(canvas, drawer);
  table->_phaseOne = cardchoice::MakeCardChoice(canvas);
  table->_phaseCardSelected = cardchoice::MakeCardPlaces(canvas);
  // Needs _animationFight, made above, and comes after the cards so that it lies in front of them.
  AddVerdict(controller->AnimationFight(), canvas);
  table->_closeButton = skin::MakeRoundButton(canvas, {524, 40, 96, 96}, symbol::Close)->Owner();
  table->_closeButton->SetName("close");
}

void BuildFightTableScene(engine::SceneBuilder& scene) {
  auto [controller, table, canvas] = ui::AddScreen<FightGameUIController>(scene, FightTableScene());
  AddTableParts(controller, table, canvas);

  table->_fightController = controller;
  table->_menus = {{table->PhaseOne(), FightState::CARD_CHOICE},
                   {controller->DiceGamePhase(), FightState::DICE_CHOICE},
                   {controller->AnimationFight(), FightState::ANIMATE_FIGHT}};
  for (auto& [panel, state] : table->_menus) {
    panel->_fightGame = table;
    panel->_fightController = controller;
  }
  // Not one of the menus, so the loop above does not reach it and its link is set by hand.
  table->_phaseCardSelected->_fightGame = table;
  table->_fightModeAttackerDisplayer = table->PhaseOne()->_attacker->Owner()->Parent();
  table->_fightModeDefenserDisplayer = table->PhaseOne()->_defender->Owner()->Parent();

  table->_fighterRounds->OnHurry.Add(table->PhaseOne(), &cardchoice::FightGamePhaseCardChoice::SetHurry);

  constexpr size_t kCardsOfTwoDecks = 10;
  FightCardLister* cards = table->_fightCardLister.get();
  cards->KeepBlanks(kCardsOfTwoDecks);
  controller->TimeLine()->_fightCardLister = cards;
  cards->OnCardClicked.Add(table->PhaseOne(), &cardchoice::FightGamePhaseCardChoice::ClickOnCard);
  cards->OnTinyCardClicked.Add(controller, &FightGameUIController::OpenBigCardWithoutSendToFightButton);
  table->_closeButton->Get<engine::Button>()->_clicked.Add(table, &FightGame::ClickOnCloseIcon);
  // The controller locks this same button after an emote, so it has to be set before the first one
  // is sent.
  table->_sendEmoteButton = table->_fighterRounds->Player()->EmoteButton()->Get<engine::Button>();
  table->_sendEmoteButton->_clicked.Add(controller, &FightGameUIController::OnOpenEmoteMenuButtonClick);
}

}  // namespace zolvek::controller
