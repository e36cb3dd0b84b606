#pragma once
#include <optional>

#include "contracts/friends/friend_view.hpp"

namespace AshvarKradel::Social::Friends {
struct GetFriendInformationsResponseData;
}

// What the screens behind the list of friends are told before they open.
namespace zolvek::ui::friendMenu::add {

// An invitation that the player has received.
struct FriendInvitationView : FriendsInfo {
  bool CanShowDefyButton = false;  // the avatar leads to the profile
  bool CanShowAcceptOrDecline = false;

  bool operator==(const FriendInvitationView&) const = default;
};

struct AddFriendsSceneParameter : controller::ServerSceneParameter {
  std::vector<FriendInvitationView> FriendsInvitationList;
};

std::vector<FriendInvitationView> RowsOfInvitations();  // the newest first

}  // namespace zolvek::ui::friendMenu::add

namespace zolvek::ui::IngoingChallengeList {

struct InfoIngoingChallengeList {
  std::string Identifier, Name, Rank;
  bool IsOnline = false;
  bool HasPendingChallengeInvitation = false;  // they have challenged the player
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoUrl;

  bool operator==(const InfoIngoingChallengeList&) const = default;
};

using ChallengeRows = std::vector<std::optional<InfoIngoingChallengeList>>;

struct IngoingChallengeListServerSceneParameter : controller::ServerSceneParameter {
  ChallengeRows Infos;
};

// A place for each friend, empty for one who is offline and hasn't challenged the player.
ChallengeRows RowsOfAllFriends();
void FillChallengeRows();  // with these, before the list opens

}  // namespace zolvek::ui::IngoingChallengeList

namespace zolvek::ui::popup {

// The challenges played with one friend, as the player fared in them.
struct FriendStatsAdditionalInfo {
  int32_t Fight = 0, Win = 0, Lose = 0;
  float PercentWin = 0, PercentLose = 0;
  int32_t FightSeries = 0;
  bool IsFightSeriesWin = false;
  int32_t League = 0;  // the friend's; 0 or less: none
};

struct PopupFriendStatSceneParameter : controller::ServerSceneParameter {
  friendMenu::FriendsInfo FriendsInfo;
  FriendStatsAdditionalInfo FriendStats;

  void SetFriendStats(const AshvarKradel::Social::Friends::GetFriendInformationsResponseData& statResponse);
};

}  // namespace zolvek::ui::popup
