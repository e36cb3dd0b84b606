#pragma once
#include <memory>
#include <string>
#include <vector>

#include "contracts/match/game.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Game {

struct GameAnimationData;
struct GameSetupData;
struct GetEndGameResultResponseData;
struct MatchResultAnimation;

// What a match tells, each after the model has changed.
struct GameEvents {
  using TextKey = const std::string&;
  using Dice = const std::vector<Game::PlayerDice>&;
  template <class... Args>
  using Event = engine::Event<Args...>;

  Event<> OnNewRound;
  Event<int32_t /*slot*/, int64_t /*ten-thousandths of a second*/> OnTimerStarted;
  Event<> OnTimerStoped;
  Event<bool> OnSelectablesCards;
  Event<int32_t /*slot*/, int32_t /*place on the bench*/> OnPlayerCardSelected;
  Event<Dice> OnFirstDiceResult, OnDiceResult;
  Event<const GameAnimationData&> OnAnimationPlay, OnAnimationFinished;

  Event<int64_t /*emote*/, int32_t /*the sender's SmartfoxUserId*/, int32_t /*delay*/> OnEmote;
  Event<int64_t /*emote*/> OnEmoteSent;

  Event<const MatchResultAnimation&> OnGameFinished;  // its rewards are credited
  Event<int32_t> OnNewLevelAvailable;
  Event<const GetEndGameResultResponseData&> OnEndGameInformationsReceived;
  Event<TextKey> OnLeave;                            // the server has ended the match early
  Event<TextKey> OnConnectionLost;                   // and no result is to come
  Event<TextKey> OnPlayerChooseToLeaveSurvivalGame;  // the link of a survival match was closed on purpose
};

// The match client: it keeps the model, plays what the server sends, and sends the player's choices.
struct IGameService : GameEvents {
  virtual ~IGameService() = default;

  virtual Game* CurrentGame() const = 0;  // null before the first match, and from the next search on
  virtual bool ContainsAnimations() const = 0;
  virtual const std::vector<std::shared_ptr<GameAnimationData>>& CurrentAnimations() const = 0;
  // The match's result has come and waits for its turn. It is played whatever becomes of the link.
  virtual bool IsResultQueued() const = 0;
  virtual void SkipToResult() = 0;  // of all that waits, only the results are played, at once

  // Meanwhile commands wait, and are handled in their order afterwards. Animations go on.
  virtual bool EventsPaused() const = 0;
  virtual void SetEventsPaused(bool paused) = 0;

  virtual void LoadGame(const GameSetupData& data) = 0;
  virtual void SelectCard(int32_t cardBenchIndex) = 0;
  virtual void SelectDices(
      const std::vector<int32_t>& dices) = 0;  // for each die: 1 keeps it, 0 rolls it again
  virtual void SendEmote(int64_t emoteId) = 0;
  virtual void Leave() {}         // closing the link says it
  virtual void AskNextRound() {}  // the server goes on unasked
};

}  // namespace AshvarKradel::Game
