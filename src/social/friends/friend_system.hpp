#pragma once
#include "contracts/friends/i_friend_system.hpp"
#include "data/service.hpp"
#include "networking/http/polled_page.hpp"
#include "social/friends/friend_requests.hpp"

namespace AshvarKradel::Social::Friends {

class FriendSystem : public Service<FriendSystem, IFriendSystem> {
 public:
  engine::Event<>& OnInitialized() override { return _onInitialized; }
  engine::Event<>& OnFriendsDataPolled() override { return _onFriendsDataPolled; }
  engine::Event<int32_t>& OnFriendInvitationSent() override { return _onFriendInvitationSent; }
  FriendEvent& OnFriendInvitationReceived() override { return _received; }
  FriendEvent& OnFriendInvitationReceivedSecondAction() override { return _receivedSecond; }
  FriendEvent& OnOutgoingFriendInvitationAccepted() override { return _outgoingAccepted; }
  FriendEvent& OnOutgoingFriendInvitationDeclined() override { return _outgoingDeclined; }
  FriendEvent& OnFriendLost() override { return _lost; }
  FriendEvent& OnIngoingFriendInvitationAccepted() override { return _accepted; }
  FriendEvent& OnIngoingFriendInvitationAcceptedSecondEvent() override { return _acceptedSecond; }
  FriendEvent& OnIngoingFriendInvitationDeclined() override { return _declined; }
  FriendEvent& OnIngoingFriendInvitationDeclinedSecondEvent() override { return _declinedSecond; }
  FriendEvent& OnFriendRemoved() override { return _removed; }

  Networking::Http::PolledPageBase& Page() override { return _page; }
  bool LocalPlayerHasAccessToService() const override { return _hasAccess; }
  void Initialize() override { _page.Poll(); }
  bool Initialized() const override { return _initialized; }
  const FriendTable& Friends() const override { return _friends; }
  const FriendTable& IngoingFriendInvitations() const override { return _ingoing; }
  const FriendTable& OutgoingFriendInvitations() const override { return _outgoing; }
  bool IsPlayerAFriendById(int32_t otherPlayerId) const override;

  void InvitePlayerToFriendList(int32_t playerId, ActionResult callback = {}) override;
  void AcceptFriendInvitation(int32_t playerId, ActionResult callback = {}) override;
  void DeclineFriendInvitation(int32_t playerId, ActionResult callback = {}) override;
  void RemoveFriend(int32_t playerId, ActionResult callback = {}) override;
  std::shared_ptr<PlayerFinderOperation> FindPlayerWithPseudoBeginsBy(const std::string& pseudo) override;
  std::shared_ptr<PlayerFriendStatFinderOperation> FindPlayerFriendStatsFromIdentifier(
      const std::string& playerIdentifier) override;

  // Also before the first good poll: one that failed must not leave the player without friends.
  void OnUpdate() override { _page.Update(); }

 private:
  void OnDataReceived(const Contents::GetDataResponseData& data) override;
  void ForgetPlayer() override;
  void OnPolled(const FriendTickUpdateResponseData& page);
  void Act(std::shared_ptr<Networking::gateway::GatewayRequest<>> request, ActionResult callback,
           std::function<void()> onSuccess);

  Networking::Http::PolledPage<PollFriendDataRequest> _page{this, &FriendSystem::OnPolled};
  FriendTable _friends, _ingoing, _outgoing;
  bool _initialized = false, _hasAccess = false;

  engine::Event<> _onInitialized, _onFriendsDataPolled;
  engine::Event<int32_t> _onFriendInvitationSent;
  FriendEvent _received, _receivedSecond, _outgoingAccepted, _outgoingDeclined, _lost, _accepted,
      _acceptedSecond, _declined, _declinedSecond, _removed;
};

}  // namespace AshvarKradel::Social::Friends
