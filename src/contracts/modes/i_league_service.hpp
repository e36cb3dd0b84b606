#pragma once
#include <map>

#include "contracts/modes/league.hpp"
#include "engine/routine/event.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Competitions {

// The leagues, the season, the rankings, and the moves of which the player has yet to hear.
struct ILeagueService {
  virtual ~ILeagueService() = default;
  virtual engine::Event<>& OnRankingsLoaded() = 0;
  virtual engine::Event<const std::string& /*textKey*/>& OnLeagueUpgradeMessageReceived() = 0;

  virtual bool LocalPlayerHasAccessToService() const = 0;
  virtual bool LocalPlayerHasAccessToRanking() const = 0;
  virtual const std::map<int32_t, League>& Leagues() const = 0;  // by their ids
  // None before the start-up data.
  virtual const std::optional<LeagueSeason>& CurrentSeason() const = 0;
  virtual const std::optional<LeaguePlayerProgress>& PlayerProgress() const = 0;

  // The pictures of a league: not yet reached, reached, the player's own.
  virtual image::UrlDescriptorAsyncSprite GetLeagueDisabledAsyncSprite(int32_t leagueId) const = 0;
  virtual image::UrlDescriptorAsyncSprite GetLeagueEnabledAsyncSprite(int32_t leagueId) const = 0;
  virtual image::UrlDescriptorAsyncSprite GetLeagueGlowingAsyncSprite(int32_t leagueId) const = 0;

  // It has started already. When it fails, nothing changes and no event is raised.
  virtual std::shared_ptr<operation::IOperation> RequestLeagueRanks() = 0;
  // None before the first success.
  virtual const std::optional<LeagueRanking>& MasterLeagueRanking() const = 0;
  virtual const std::optional<LeagueRanking>& PlayerLeagueRanking() const = 0;
  virtual int32_t LocalPlayerRanking() const = 0;  // the position in the player's league

  // A move waits until the player has heard of it, as servers tell most of them once.
  virtual bool HasPlayerMoved() const = 0;
  virtual const LeagueMovement& Move() const = 0;  // the first that waits; empty without one
  virtual void PlayerMoveHasBeenNotified() = 0;    // clears it, and acknowledges a promotion to the server
  virtual void AcceptUpgradeLeagueBooster() = 0;   // the refresh that brings the promotion's reward
};

}  // namespace AshvarKradel::Competitions
