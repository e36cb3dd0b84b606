/*
 * Prepares the data of three screens behind the list of friends: received invitations, challenges,
 * and the statistics of one friend. The first two are read from the registered friend and
 * challenge systems at the moment of the call, and go through FriendView::Of so that a player
 * looks the same in each list. The third is worked out from a gateway answer that the caller
 * passes in.
 */
#include "contracts/friends/parameters.hpp"

#include <algorithm>
#include <cmath>

#include "contracts/friends/friend_lookups.hpp"
#include "contracts/friends/i_friend_defy_system.hpp"
#include "contracts/friends/i_friend_system.hpp"
#include "engine/base/number_text.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::friendMenu::add {

std::vector<FriendInvitationView> RowsOfInvitations() {
  std::vector<FriendInvitationView> rows;
  for (auto& [id, inviter] :
       system::Get<AshvarKradel::Social::Friends::IFriendSystem>()->IngoingFriendInvitations()) {
    FriendView one = FriendView::Of(*inviter);
    rows.push_back({{one.LogoUrl, one.Name, one.Rank, one.ConnectionStatus, std::to_string(id)},
                    one.CanShowStats,
                    true});
  }
  // The newest come first only because the table lists the invitations from the oldest on.
  std::ranges::reverse(rows);
  return rows;
}

}  // namespace zolvek::ui::friendMenu::add

namespace zolvek::ui::IngoingChallengeList {

ChallengeRows RowsOfAllFriends() {
  using namespace AshvarKradel::Social::Friends;
  const DefyTable& received = system::Get<IFriendDefySystem>()->IngoingDefyInvitations();
  ChallengeRows rows;
  for (auto& [id, someone] : system::Get<IFriendSystem>()->Friends()) {
    // The place is added before the test, so a friend who is skipped still leaves an empty one,
    // and the rows match the table of friends in number and order.
    auto& row = rows.emplace_back();
    if (!someone->IsOnline && !received.contains(id)) continue;
    auto one = friendMenu::FriendView::Of(*someone);
    row = {std::to_string(id), one.Name, one.Rank, one.ConnectionStatus, received.contains(id), one.LogoUrl};
  }
  return rows;
}

void FillChallengeRows() {
  Parameter<IngoingChallengeListServerSceneParameter>().Infos = RowsOfAllFriends();
}

}  // namespace zolvek::ui::IngoingChallengeList

namespace zolvek::ui::popup {

void PopupFriendStatSceneParameter::SetFriendStats(
    const AshvarKradel::Social::Friends::GetFriendInformationsResponseData& statResponse) {
  // Cleared first, so that an answer without figures doesn't leave those of an earlier friend on
  // show.
  FriendStats = {};
  if (!statResponse.Stats) return;
  auto& stats = *statResponse.Stats;
  auto percent = [&](int32_t games) {
    // 3 wins in 8 challenges give 37.5. With no challenges the result is 0, which avoids dividing
    // by zero.
    return stats.DefiesCount ? float(games) / float(stats.DefiesCount) * 100 : 0;
  };
  // The series is split into a length and a direction: -4 becomes 4 with IsFightSeriesWin false,
  // and 0 also gives false. The absolute value is taken as a double because the lowest int32_t has
  // no positive counterpart.
  FriendStats = {.Fight = stats.DefiesCount,
                 .Win = stats.OwnDefiesVictoriesCount,
                 .Lose = stats.OwnDefiesDefeatsCount,
                 .PercentWin = percent(stats.OwnDefiesVictoriesCount),
                 .PercentLose = percent(stats.OwnDefiesDefeatsCount),
                 .FightSeries = engine::CutToInt(std::abs(double(stats.OwnCurrentSeries))),
                 .IsFightSeriesWin = stats.OwnCurrentSeries > 0,
                 .League = stats.FriendLeague};
}

}  // namespace zolvek::ui::popup
