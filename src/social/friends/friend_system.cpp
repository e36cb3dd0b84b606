#include "social/friends/friend_system.hpp"

#include <algorithm>

#include "contracts/friends/friend_lookups.hpp"
#include "data/contents/access.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/log.hpp"

namespace AshvarKradel::Social::Friends {

using SharedFriend = std::shared_ptr<Friend>;

void FriendSystem::OnDataReceived(const Contents::GetDataResponseData& data) {
  ReadAccess(data, "amis", _hasAccess);
}

void FriendSystem::ForgetPlayer() {
  _page.Polling = _initialized = false;
  for (FriendTable* table : {&_friends, &_ingoing, &_outgoing}) table->clear();
}

bool FriendSystem::IsPlayerAFriendById(int32_t otherPlayerId) const {
  return otherPlayerId == zolvek::system::Get<Player::LocalPlayerAccountService>()->Player.Id ||
         _friends.contains(otherPlayerId);
}

// ---- what the page says

// Null when nobody there has that id.
static SharedFriend TakeOut(FriendTable& table, int32_t id) {
  SharedFriend taken = table.contains(id) ? table.at(id) : nullptr;
  table.erase(id);
  return taken;
}

static void Reconcile(FriendTable& table, const std::vector<FriendData>& listed,
                      const std::function<void(const SharedFriend&)>& arrived,
                      const std::function<void(const SharedFriend&)>& departed) {
  std::vector<int32_t> gone;
  for (auto& [id, one] : table)
    if (std::ranges::find(listed, id, &FriendData::Id) == listed.end()) gone.push_back(id);
  for (const FriendData& data : listed) {
    if (table.contains(data.Id))
      table.at(data.Id)->Update(data);
    else
      arrived(table[data.Id] = std::make_shared<Friend>(data));
  }
  for (int32_t id : gone) departed(TakeOut(table, id));
}

void FriendSystem::OnPolled(const FriendTickUpdateResponseData& page) {
  auto nothing = [](const SharedFriend&) {};
  auto befriended = [this](const SharedFriend& one) {
    if (_initialized) _outgoingAccepted(one);
  };
  auto invites = [this](const SharedFriend& one) {
    if (!_initialized) return;
    _received(one);
    _receivedSecond(one);
  };
  auto answered = [this](const SharedFriend& one) {
    if (!_friends.contains(one->Id)) _outgoingDeclined(one);
  };
  Reconcile(_friends, page.Friends, befriended, std::ref(_lost));
  Reconcile(_ingoing, page.IngoingFriendInvitations, invites, nothing);
  Reconcile(_outgoing, page.OutgoingFriendInvitations, nothing, answered);

  if (std::exchange(_initialized, true)) return _onFriendsDataPolled();
  engine::LogInfo("Friends System initialized : " + std::to_string(_friends.size()) + " Friends");
  _onInitialized();
}

// ---- what the player does

void FriendSystem::Act(std::shared_ptr<Networking::gateway::GatewayRequest<>> request, ActionResult callback,
                       std::function<void()> onSuccess) {
  StartRoutine(operation::SendThen(Gateway(), request, [=, this] {
    if (request->Response().Success) {
      _page.AskAgain();
      onSuccess();
    }
    callback(request->Response());
  }));
}

void FriendSystem::InvitePlayerToFriendList(int32_t playerId, ActionResult callback) {
  Act(std::make_shared<SendFriendInvitationRequest>(playerId), callback,
      [=, this] { _onFriendInvitationSent(playerId); });
}

void FriendSystem::AcceptFriendInvitation(int32_t playerId, ActionResult callback) {
  Act(std::make_shared<AcceptFriendInvitationRequest>(playerId), callback, [=, this] {
    SharedFriend inviter = TakeOut(_ingoing, playerId);
    if (!inviter) return;
    _friends[playerId] = inviter;
    _accepted(inviter);
    _acceptedSecond(inviter);
  });
}

void FriendSystem::DeclineFriendInvitation(int32_t playerId, ActionResult callback) {
  Act(std::make_shared<DeclineFriendInvitationRequest>(playerId), callback, [=, this] {
    SharedFriend inviter = TakeOut(_ingoing, playerId);
    if (!inviter) return;
    _declined(inviter);
    _declinedSecond(inviter);
  });
}

void FriendSystem::RemoveFriend(int32_t playerId, ActionResult callback) {
  Act(std::make_shared<RemoveFriendRequest>(playerId), callback, [=, this] {
    if (SharedFriend removed = TakeOut(_friends, playerId)) _removed(removed);
  });
}

std::shared_ptr<PlayerFinderOperation> FriendSystem::FindPlayerWithPseudoBeginsBy(const std::string& pseudo) {
  return operation::LaunchOperation<PlayerFinderOperation>(this, Gateway(), pseudo);
}

std::shared_ptr<PlayerFriendStatFinderOperation> FriendSystem::FindPlayerFriendStatsFromIdentifier(
    const std::string& playerIdentifier) {
  return operation::LaunchOperation<PlayerFriendStatFinderOperation>(this, Gateway(), playerIdentifier);
}

}  // namespace AshvarKradel::Social::Friends
