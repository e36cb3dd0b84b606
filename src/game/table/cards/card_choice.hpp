#pragma once
#include "game/table/cards/fight_card_lister.hpp"
#include "game/table/fight_game.hpp"

namespace zolvek::ui::fight {
class WaitingForEnemy;
}

namespace zolvek::ui::fight::cardchoice {

// The attacker chooses a card, and the defender answers it. In the last round there is nothing to choose.
class FightGamePhaseCardChoice : public FightGamePhaseBase {
 public:
  enum class CardChoiceState {
    ATTACK = 0,
    ATTACK_VALIDATED_AND_WAIT_FOR_ENEMY = 1,
    DEFENSE_WAITING_FOR_ENEMY = 2,
    DEFENSE = 3,
    DEFENSE_WAITING_END_ANIMATION = 4,
    TRANSITION_TO_DICE = 5,
    AUTO_DICE_TRANSITION = 6,
  };

  // set in the scene
  engine::Ref<engine::SceneObject> _leftContainer, _rightContainer;  // the player's cards, the opponent's
  engine::Ref<Fader> _attacker, _defender;                           // banners
  engine::Ref<Fader> _warning;  // in their place, when a late card is about to lose the match
  engine::Ref<WaitingForEnemy> _waitingForEnemy;

  CardChoiceState GetState() const { return _cardChoiceState; }
  bool CanChoose() const;
  void ClickOnCard(const std::string& id);
  void TakeOwnCard(const std::string& id);  // the player has chosen it, or was late and the server has
  void EnemyChooseCard(const std::string& id);
  void SetHurry(bool hurries);
  void EndSelectCardPhase();
  void CatchUp();  // the fight begins: a card that the table hasn't seen chosen takes its place

  // ---- for a clock in the scene
  void TimeOutAttackChooseCard();
  void TimeOutDefenseChooseCard();
  void TimeOutWaitingForEnemyConnection();

  engine::SceneObject* LeftContainer() const { return _leftContainer.get(); }
  engine::SceneObject* RightContainer() const { return _rightContainer.get(); }
  FightCardLister* CardLister() const { return _fightGame->_fightCardLister.get(); }

 private:
  void OnOpen() override;
  void OnClose() override;
  void SetState(CardChoiceState state);
  void ShowPrompt();
  void SetupCardEmplacement(Side side);
  void SendToFight(const std::string& id);
  engine::Callback<> Sending(const std::string& id);
  void Select(Side side, card::FightCardVisual* card);
  void SelectWhatIsLeft();

  CardChoiceState _cardChoiceState = CardChoiceState::ATTACK;
  bool _hurries = false;
  std::string _tmpIdShownOnPopup;  // the player's own card, looked at before it was their turn
};
FightGamePhaseCardChoice* MakeCardChoice(engine::Parent screen);

}  // namespace zolvek::ui::fight::cardchoice
