/*
 * Sets out the table of a match and the base for its panels. FightGame reads the current state
 * from FightsInfo, finds the panel paired with it in _menus and opens that one, closing those of
 * other states. A panel puts its own work into OnOpen and OnClose and reaches the rest through
 * _fightGame and _fightController. Build must run before the methods that read Info.
 */
#pragma once
#include "contracts/match/fight_game_server_scenes_data.hpp"
#include "engine/names.hpp"
#include "game/table/motions.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace zolvek::controller {
class FightGameUIController;
}

namespace zolvek::ui::fight {

using ::zolvek::controller::FightGameUIController;
class FightCardLister;
class FightGame;
class FightGameRounds;
class FightGameTinyCardDisplayer;
namespace cardchoice {
class FightGamePhaseCardChoice;
class FightGamePhaseCardSelected;
}  // namespace cardchoice

// The panel of one state of a round.
class FightGamePhaseBase : public engine::Component {
 public:
  // set in the scene
  engine::Ref<FightGame> _fightGame;
  engine::Ref<FightGameUIController> _fightController;

  void Open();  // a second opening or closing does nothing
  void Close();
  bool IsOpen() const { return _isOpen; }

 protected:
  // Runs when the object is already active, and once for each opening.
  virtual void OnOpen() = 0;
  // Runs when the object is already inactive, and not for a panel that wasn't open.
  virtual void OnClose() = 0;

 private:
  bool _isOpen = false;
};

// The table: what is there for the whole match, and one panel for each state of a round.
class FightGame : public BaseCanvas {
 public:
  // The first entry with a state wins, so a second panel for the same state would never be opened
  // by FightGame.
  struct MenuType {
    engine::Ref<FightGamePhaseBase> Menu;
    FightState State;
  };

  // set in the scene
  std::vector<MenuType> _menus;
  engine::Ref<cardchoice::FightGamePhaseCardChoice> _phaseOne;
  engine::Ref<cardchoice::FightGamePhaseCardSelected> _phaseCardSelected;
  engine::Ref<FightCardLister> _fightCardLister;
  engine::Ref<FightGameTinyCardDisplayer> _fightGameTinyCardDisplayer;
  engine::Ref<FightGameRounds> _fighterRounds;
  engine::Ref<Drawer> _drawer;
  engine::Ref<FightGameUIController> _fightController;
  engine::Ref<engine::SceneObject> _closeButton, _fightModeAttackerDisplayer, _fightModeDefenserDisplayer;
  engine::Ref<engine::Button> _sendEmoteButton;

  void Build(FightsInfo* fightsInfo);
  void RebuildRound();
  void OpenState();
  void SetState(FightState state, bool autoDisplay = true);
  void CloseStates();
  void Close() override;

  // Needs Build first, whereas GetCurrentState answers NONE before it.
  const FightsInfo& Info() const { return *_fightsInfo; }
  FightState GetCurrentState() const { return _fightsInfo ? _fightsInfo->FightState : FightState::NONE; }
  FightGamePhaseBase* GetCurrentStateScript(FightState state) const;  // null when it has no panel
  // One side is enough: 1 card against 3 is the last round, 2 against 2 isn't.
  bool IsLastRound() const { return Info().PlayerCards.size() == 1 || Info().EnemyCards.size() == 1; }
  bool IsPlayerAttacking() const { return Info().Player.IsAttacker; }
  void SwapAttacker();

  void ClickOnCloseIcon();
  void ConnectionTimeOut(const std::string& text = "_INTERNET_CONECTION_LOST");
  void FightGiveUp(const std::string& textKey);

  cardchoice::FightGamePhaseCardChoice* PhaseOne() const;
  cardchoice::FightGamePhaseCardSelected* FightGamePhaseCardSelected() const;
  FightGameTinyCardDisplayer* TinyCardDisplayer() const;
  engine::SceneObject* FightModeAttackerDisplayer() const { return _fightModeAttackerDisplayer.get(); }
  engine::SceneObject* FightModeDefenserDisplayer() const { return _fightModeDefenserDisplayer.get(); }

 private:
  // Not owned; it must stay alive as long as the table uses it, since state and roles are written
  // into it during the match.
  FightsInfo* _fightsInfo = nullptr;
};

}  // namespace zolvek::ui::fight
