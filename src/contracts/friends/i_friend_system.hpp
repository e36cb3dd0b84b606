#pragma once
#include <memory>

#include "contracts/friends/friend.hpp"
#include "contracts/friends/i_polling_service.hpp"
#include "engine/base/ordered_map.hpp"

namespace AshvarKradel::Social::Friends {

class PlayerFinderOperation;
class PlayerFriendStatFinderOperation;

using FriendTable = engine::OrderedMap<int32_t, std::shared_ptr<Friend>>;  // by the player's id
using FriendEvent = engine::Event<const std::shared_ptr<Friend>&>;

// The player's friends, and the invitations that are pending.
struct IFriendSystem : IPollingService {
  virtual engine::Event<>& OnInitialized() = 0;        // after the first poll
  virtual engine::Event<>& OnFriendsDataPolled() = 0;  // after each later one

  // What others did.
  virtual FriendEvent& OnFriendInvitationReceived() = 0;
  virtual FriendEvent& OnFriendInvitationReceivedSecondAction() = 0;  // each "second" follows its first
  virtual FriendEvent& OnOutgoingFriendInvitationAccepted() = 0;
  virtual FriendEvent& OnOutgoingFriendInvitationDeclined() = 0;
  virtual FriendEvent& OnFriendLost() = 0;

  // What the player did.
  virtual engine::Event<int32_t>& OnFriendInvitationSent() = 0;
  virtual FriendEvent& OnIngoingFriendInvitationAccepted() = 0;
  virtual FriendEvent& OnIngoingFriendInvitationAcceptedSecondEvent() = 0;
  virtual FriendEvent& OnIngoingFriendInvitationDeclined() = 0;
  virtual FriendEvent& OnIngoingFriendInvitationDeclinedSecondEvent() = 0;
  virtual FriendEvent& OnFriendRemoved() = 0;

  virtual void Initialize() = 0;  // polls once, for the player who has just logged in
  virtual bool Initialized() const = 0;
  virtual const FriendTable& Friends() const = 0;
  virtual const FriendTable& IngoingFriendInvitations() const = 0;
  virtual const FriendTable& OutgoingFriendInvitations() const = 0;
  virtual bool IsPlayerAFriendById(int32_t otherPlayerId) const = 0;  // everybody is their own

  virtual void InvitePlayerToFriendList(int32_t playerId, ActionResult callback = {}) = 0;
  virtual void AcceptFriendInvitation(int32_t playerId, ActionResult callback = {}) = 0;
  virtual void DeclineFriendInvitation(int32_t playerId, ActionResult callback = {}) = 0;
  virtual void RemoveFriend(int32_t playerId, ActionResult callback = {}) = 0;

  // Both are under way; their events come in a later frame.
  virtual std::shared_ptr<PlayerFinderOperation> FindPlayerWithPseudoBeginsBy(const std::string& pseudo) = 0;
  virtual std::shared_ptr<PlayerFriendStatFinderOperation> FindPlayerFriendStatsFromIdentifier(
      const std::string& playerIdentifier) = 0;
};

}  // namespace AshvarKradel::Social::Friends
