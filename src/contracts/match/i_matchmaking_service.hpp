#pragma once
#include <string>
#include <vector>

#include "engine/routine/event.hpp"

namespace AshvarKradel::Game {

struct GameMatchData;

// The opponent of a past match, to be played by the computer.
struct PlayerDeckRematch {
  int32_t Identifier = 0;
  std::vector<std::string> DeckCards;
};

// Finds a match. The modes are "pve", "survival", "defi", "training", "trainingMirror", "trainingHistory" and
// "trainingTutorial".
struct IMatchmakingService {
  using Parameters = std::vector<std::string>;
  virtual ~IMatchmakingService() = default;

  virtual bool IsSearching() const = 0;
  virtual const std::string& GameMode() const = 0;  // of the latest search
  virtual bool HasLostLink() const = 0;             // that is how it ended

  virtual void Search(const std::string& gameMode, const Parameters& parameters = {}) = 0;
  virtual void SearchAfterTimeOffset(const std::string& gameMode, const Parameters& parameters = {}) = 0;
  virtual void SearchReplayMatch(const PlayerDeckRematch& opponentToRefight) = 0;
  virtual void CancelSearch() = 0;

  engine::Event<> OnSearchingAsked;     // a search is accepted
  engine::Event<> OnSearchingStarted;   // the link is being opened
  engine::Event<> OnSearchingCanceled;  // it has ended without a match; may come twice
  engine::Event<const GameMatchData&> OnMatchFound;
};

}  // namespace AshvarKradel::Game
