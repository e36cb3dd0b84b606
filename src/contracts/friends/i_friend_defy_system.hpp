#pragma once
#include "contracts/friends/i_polling_service.hpp"
#include "engine/base/ordered_map.hpp"

namespace AshvarKradel::Game::Friends {

// A challenge that the player has received.
struct DefyInformation {
  int32_t PlayerId = 0;
  int32_t SmartfoxUserId = 0;
  bool IsOnline = false;
};

}  // namespace AshvarKradel::Game::Friends

namespace AshvarKradel::Social::Friends {

using DefyTable = engine::OrderedMap<int32_t, Game::Friends::DefyInformation>;  // by the challenger's id

// Challenges between friends. Who has sent or accepted one then searches a match in the mode "defi".
struct IFriendDefySystem : IPollingService {
  virtual engine::Event<>& OnFriendDefyDataPolled() = 0;
  virtual engine::Event<int32_t, int32_t>& OnFriendDefySent() = 0;      // the other player, the challenge
  virtual engine::Event<int32_t, int32_t>& OnFriendDefyAccepted() = 0;  // likewise
  virtual engine::Event<int32_t>& OnFriendDefyDeclined() = 0;           // by the player
  virtual engine::Event<int32_t>& OnOutGoingFriendDefyDeclined() = 0;   // by the friend; the search has ended

  virtual bool LocalPlayerHasAccessToFriendChallengeButton() const = 0;
  virtual const DefyTable& IngoingDefyInvitations() const = 0;
  virtual bool IsOutgoingDefyExist() const = 0;
  virtual int32_t OutgoingDefyedPlayerId() const = 0;
  virtual int32_t OutgoingDefyId() const = 0;

  // What the next "defi" search is for: the clan's challenge when that is 1 or more, else the friend's.
  int32_t ClanChallengeId = 0;
  int32_t CurrentActiveDefyId = 0;  // the one that was sent or accepted last

  // One at a time. False while another is under way, or for a challenge that isn't there: then nothing is
  // sent, and the callback is never called.
  virtual bool DefyFriend(int32_t playerId, ActionResult callback = {}) = 0;
  virtual bool AcceptFriendDefy(int32_t playerId, ActionResult callback = {}) = 0;
  virtual bool DeclineFriendDefy(int32_t playerId, ActionResult callback = {}) = 0;

  virtual void CancelCurrentOutgoingDefy() = 0;  // the server isn't told
  virtual void RetrieveFriendsData() = 0;        // polls now, unless a poll is under way
};

}  // namespace AshvarKradel::Social::Friends
