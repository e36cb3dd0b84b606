#pragma once
#include "contracts/match/i_game_service.hpp"
#include "game/table/cards/card_choice.hpp"
#include "game/table/cards/card_selected.hpp"
#include "game/table/fight_game_ui_controller.hpp"
#include "system/scene/registration.hpp"
#include "tutorial/steps/guided_step.hpp"

namespace AshvarKradel::Game {
struct GameMatchData;
struct IMatchmakingService;
}  // namespace AshvarKradel::Game

namespace AshvarKradel::Tutorial {

// A step that speaks at the fight table.
class MatchStep : public GuidedStep {
 protected:
  using Side = zolvek::ui::fight::Side;
  using Covers = std::vector<engine::Ref<engine::Image>>;

  // ---- to the table
  static std::string GenerateGameParameters(bool hasTimers = false);
  void Search(bool hasTimers = false);
  // From the loading or the menu, to a table whose panels are still closed. When the search fails the player
  // is in the menu instead.
  Routine RoutineEnsureIsInGame(ServerKey cover);
  static void CoverMenu(const ServerKey& cover);
  Routine WaitForTable();      // while the fight is loading or shown
  Routine WaitForNextTable();  // one at which this step has not been

  // ---- at the table
  Routine WithinMatch(Routine script);                   // it ends with the match at the latest
  Routine InEachMatch(std::function<Routine()> script);  // until the step is completed
  zolvek::controller::FightGameUIController& Table() const { return *_fightController; }
  auto& SelectedCards() const { return *Table().FightGame()->FightGamePhaseCardSelected(); }
  const Game::Game& Match() const { return *_gameService->CurrentGame(); }
  bool AreOwnCardsInSight() const;  // to choose from: nothing lies over them
  static Subject WholeOf(const zolvek::ui::card::FightCardVisual& card);
  Subject Fighter(Side side) const;                    // this round's card, with its skills
  Routine HoldSelectionActionsDuring(Routine script);  // until no step holds them any more
  Covers CoverAggregats() const;                       // of this round's cards
  void ClearView() override;                           // of a card that is open over the table

  // ---- lessons about the card that the player has just sent; the dice wait until all have been given
  const Game::GameCard* EngagedCard() const;  // null unless there is room for a word about it
  Routine Interrupt(Routine lesson);          // it is cut short while there is still time for the dice

  Uses<Game::IGameService> _gameService;
  Uses<Game::IMatchmakingService> _matchmakingService;
  engine::Ref<zolvek::controller::FightGameUIController> _fightController;

 private:
  bool TakeTable();
  bool IsMatchOn() const;
  bool AreCardsBeingChosen() const;
  bool IsSelectionHeld() const;
  Routine LeadInTurn(Routine lesson);
  void OnMatchCutShort(const std::string&) { _isCutShort = true; }
  void LoadMatch(const Game::GameMatchData& match);
  Routine SearchForThePlayer();
  Routine SearchBehindCover(ServerKey cover);
  Routine SearchFromLoading();

  bool _isCutShort = false, _holdsSelection = false;
};

}  // namespace AshvarKradel::Tutorial
