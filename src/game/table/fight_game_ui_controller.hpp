/*
 * Declares the controller that stands between the fight table and the match client.
 * BuildController, BuildUi and Open set it up; the public card and dice methods carry the choices
 * made on the table to the service, while the private handlers go the other way and are subscribed
 * by ListenToMatch. The dice and animation phases are references set while the scene is built, and
 * the remaining parts are reached through the view.
 */
#pragma once
#include "contracts/match/game.hpp"
#include "game/client/animation_handler.hpp"
#include "game/table/cards/match_catalogue.hpp"
#include "game/table/fight_game.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/cards/dice_info.hpp"

namespace AshvarKradel::Game {
struct IGameService;
}
namespace zolvek::ui::fight {
enum class Side;
class FightAnimationTimeLine;
class FightGamePhaseAnimateFight;
class FightGamePhaseDiceChoice;
}  // namespace zolvek::ui::fight

namespace zolvek::controller {

// Between the match client and the table: it shows what the one tells, and sends what is chosen on the other.
class FightGameUIController
    : public ui::controller::UIController<FightGameUIController, ui::fight::FightGame> {
 public:
  // set in the scene
  engine::Ref<ui::fight::FightGamePhaseDiceChoice> _diceChoice;
  engine::Ref<ui::fight::FightGamePhaseAnimateFight> _animationFight;

  // Raised after the zoomed card is shown, and not at all when its id is unknown.
  engine::Event<> OnOpenBigCard;

  void BuildController() override;
  // Does its work once; later calls return at the top, as _controllerBuilt is set by then.
  void BuildUi() override;
  void Open() override;
  bool IsControllerBuilt() const { return _controllerBuilt; }

  ui::fight::FightGame* FightGame() const { return &View(); }
  ui::fight::cardchoice::FightGamePhaseCardChoice* FightGamePhase() const { return View().PhaseOne(); }
  ui::fight::FightGamePhaseDiceChoice* DiceGamePhase() const;
  ui::fight::FightGamePhaseAnimateFight* AnimationFight() const;
  ui::fight::FightAnimationTimeLine* TimeLine() const;
  ui::fight::FightGameRounds* FightGameRounds() const;

  // ---- cards, by their ids in the match
  void OpenBigCardWithoutSendToFightButton(const std::string& id) {
    OpenBigCardWithSendToFightButton(id, {});
  }
  void OpenBigCardWithSendToFightButton(const std::string& id, engine::Callback<> onClick);
  void AddGoToFightButton(engine::Callback<> onClick);
  void PlayerHasSelectedACard(const std::string& id);
  std::string ChosenCardId(ui::fight::Side side) const;  // empty until the server has told
  void FakeEnemyHasChosed();

  // ---- dice
  int32_t RerollsLeft() const { return Match().RemaingDiceRerolls; }
  void ReloadDiceWeWant(const std::vector<ui::fight::DiceInfo>& diceToChange);  // none: all are kept
  // Takes bare faces; a die's id becomes its place in the list.
  void SetEnemyDiceAndGoToFightAnimationPhase(const std::vector<int32_t>& faces);

  void OnOpenEmoteMenuButtonClick();

  // ---- the end
  void FinalEnding(const AshvarKradel::Game::MatchResultAnimation& record);
  void GoBackToMenuEarly();
  void LeaveUnlessResultComes();

 private:
  using PlayerDice = std::vector<AshvarKradel::Game::Game::PlayerDice>;

  void ListenToMatch();
  // Falls back to an empty game when the service has none, so callers need no check of their own.
  // Do not keep the reference, as the current game may be replaced.
  const AshvarKradel::Game::Game& Match() const;
  void UpdateDataOnNewRound();
  void OnNewRound();
  void OnPlayerCardSelected(int32_t playerId, int32_t slot);
  void TakeCardOfTheServer();
  void OnFirstDiceResult(const PlayerDice& dice);
  void OnDiceResult(const PlayerDice& dice);
  engine::Routine RoutineLockEmoteButton();
  void CloseCurrentCardScene();

  system::Uses<AshvarKradel::Game::IGameService> _gameService;
  AshvarKradel::Game::AnimationHandlerRegistry _animationHandlerRegistry;
  ui::fight::MatchCatalogue _catalogue;
  bool _controllerBuilt = false;
};

}  // namespace zolvek::controller
