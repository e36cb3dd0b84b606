#pragma once
#include "tutorial/steps/match_step.hpp"

namespace AshvarKradel::Tutorial {

// Leads through the first match: a round as the attacker, one as the defender, and a last word in the third.
class TutorialStepFirstGame : public MatchStep {
 public:
  std::vector<engine::Ref<TutorialStep>> _preStepsRequiredBeforeStart;

  bool IsCompleted() const override { return IsObjectiveCompleted("first_game"); }

 private:
  Routine RoutineMainFlow() override;
  bool CheckPreRequistites() const;
  Routine RoutineGuideMatch();
  void SetupInitialState();
  void ShowWholeTable();

  // ---- cards
  Subject OwnCards() const;
  Subject OpponentsSide() const;
  Routine RoutineSpeechChooseFirstHero();
  Routine RoutineSpeechDefense();
  Routine RoutineGuideCardChoice(ServerKey chooseSpeech);
  Routine RoutineShowPlayerCardsToChoose();

  // ---- dice
  Routine RoutineWaitDiceState();
  Routine RoutineWaitRollDicesAnimationPlayed();
  Routine RoutineSpeechSeeYourSkills();
  Routine RoutineShowPlayerSkills();
  Routine RoutineSpeechLockDices();
  std::pair<engine::SceneObject*, const ServerKey*> NextDiceMove() const;  // none while they roll

  void OnShowDice();
  void OnDiceShown() { _dicesRolled = true; }
  void OnEnemyCardSelectionAnimationFinished() { _firstEnemyCardSelectionCatched = true; }

  const ServerKey _welcomeBackSpeech{"_TUTORIAL_SPEECH_WELCOME_BACK", "Welcome back !"};
  const ServerKey _youAreAttackerSpeech{"_TUTORIAL_SPEECH_YOU_ARE_ATTACKER", "your are attacker"};
  const ServerKey _yourHeroesOnLeftSpeech{"_TUTORIAL_SPEECH_YOUR_HEROES_ON_LEFT",
                                          "Your heroes always are on the left"};
  const ServerKey _chooseHeroSpeech{"_TUTORIAL_SPEECH_CHOOSE_HERO", "<b>CHOOSE</b> your hero"};
  const ServerKey _confirmHeroSpeech{"_TUTORIAL_SPEECH_CONFIRM_HERO", "<b>CONFIRM</b> your selection"};
  const ServerKey _opponentChoosedHeroSpeech{"_TUTORIAL_SPEECH_OPPONENT_CHOOSED_HERO",
                                             "The enemy picked his hero"};
  const ServerKey _yourHeroSkillsSpeech{"_TUTORIAL_SPEECH_THIS_IS_YOUR_SKILLS", "You have up to 3 skills"};
  const ServerKey _yourFirstSkillSpeech{"_TUTORIAL_SPEECH_YOUR_FIRST_SKILL",
                                        "First, you will start with this skill"};
  const ServerKey _swordAttacksSpeech{"_TUTORIAL_SPEECH_SWORD_ATTACKS",
                                      "And last, will come your sword attacks"};
  const ServerKey _lockDiceSpeech{"_TUTORIAL_SPEECH_LOCK_DICE",
                                  "<b>LOCK</b> the dice you need <b>TO START</b> the skill"};
  const ServerKey _rollDiceSpeech{"_TUTORIAL_SPEECH_ROLL_DICE",
                                  "<b>ROLL</b> the others dice <b>TO COMPLETE</b> more combinations"};
  const ServerKey _validateDiceSpeech{"_TUTORIAL_SPEECH_VALIDATE_DICE",
                                      "<b>VALIDATE</b> your final combinations <b>TO START</b> the fight"};
  const ServerKey _youAreInDefenseSpeech{"_TUTORIAL_SPEECH_DEFENSE",
                                         "You are now defending, your opponent choose his hero first"};
  const ServerKey _selectYourDefenderSpeech{"_TUTORIAL_SPEECH_SELECT_YOUR_DEFENDER",
                                            "<b>CHOOSE</b> your defender"};
  const ServerKey _endFirstGameSpeech{"_TUTORIAL_SPEECH_END_FIRST_GAME_SPEECH",
                                      "Alright! Get going and I will come back to show you more soon"};

  bool _isBack = false;  // this step had to start the match itself
  // Each is cleared before its event can come, so that none is missed.
  bool _displayDiceCatched = false, _firstEnemyCardSelectionCatched = false, _dicesRolled = false;
};

}  // namespace AshvarKradel::Tutorial
