#pragma once
#include <array>

#include "game/table/cards/fight_card_lister.hpp"

namespace zolvek::ui::fight {
class FightGame;
}

namespace zolvek::ui::fight::cardchoice {

// The two cards that fight this round. Each flies to its place and stays there, beside its skills, while the
// others go to the benches.
class FightGamePhaseCardSelected : public engine::Component {
 public:
  // set in the scene
  engine::Ref<FightGame> _fightGame;
  engine::Ref<engine::SceneObject> _allyParent, _enemyParent;
  engine::Ref<Fader> _vsObject;
  float _timeAnimationMoveCardOnSelection = 0.42f, _timeAnimationVs = 0.9f;

  engine::Event<> OnEnemyCardSelectionAnimationFinished;  // before what follows it

  void ResetSelectedCard();
  void SelectCard(Side side, card::FightCardVisual* chosen);  // once both have landed, the versus follows
  card::FightCardVisual* SelectedCard(Side side) const;       // null until it is chosen
  card::FightCardVisual* SelectedPlayerCard() const { return SelectedCard(Side::Player); }
  card::FightCardVisual* SelectedOpponentCard() const { return SelectedCard(Side::Enemy); }

  void MoveSelectedCardsOnDiceChoicePhase(engine::Callback<> endAction);
  // The server doesn't wait: whatever was still under way is cut short.
  void FightAnimationStarted(float seconds);
  void EndTransitionToFightAnimation();

  // While this is off, the versus and all after it wait until they are run by hand.
  void SetExecuteActionsAfterSelectionEnabled(bool enabled) {
    _executeActionsAfterSelectionEnabled = enabled;
  }
  void ManuallyExecuteActionsAfterSelectionAnimation();

 private:
  struct Choice {
    engine::Ref<card::FightCardVisual> card;
    bool hasLanded = false;
  };

  void OnLanded(Side side);
  void Settle(Side side);
  void AnimateVs();
  void After(float seconds, engine::Callback<> action);

  std::array<Choice, 2> _choices;  // by their sides
  bool _isVersusDue = false;
  bool _executeActionsAfterSelectionEnabled = true, _isFightComing = false;
};
FightGamePhaseCardSelected* MakeCardPlaces(engine::Parent screen);

}  // namespace zolvek::ui::fight::cardchoice
