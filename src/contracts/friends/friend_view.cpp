/*
 * Makes the rows that the list of friends shows out of what the friend system holds. RowsOfFriends
 * turns each friend into a FriendView through Of, then sorts the lot. The rows are copies, so a
 * later change to a friend shows only once they are built again.
 */
#include "contracts/friends/friend_view.hpp"

#include <algorithm>

#include "contracts/friends/i_friend_system.hpp"
#include "contracts/menu/profile.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/alphabet.hpp"
#include "engine/base/number_text.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui::friendMenu {

int32_t FriendsInfo::PlayerId() const {
  // Parsed anew at each call, so Identifier must hold a decimal number by the time the profile is
  // opened.
  return engine::RequireInt(Identifier);
}

void FriendsInfo::OpenProfile() const {
  ui::OpenProfile({PlayerId(), Name, LogoUrl});
}

FriendView FriendView::Of(const AshvarKradel::Social::Friends::FriendData& someone) {
  auto account = system::Get<AshvarKradel::Player::LocalPlayerAccountService>();
  return {.Identifier = someone.Id,
          .Name = someone.Nickname,
          .Rank = std::to_string(someone.Level),
          .LogoUrl = account->GetAvatarRootURL(someone.AvatarURL),
          .ConnectionStatus = someone.IsOnline,
          .CanShowDefy = true,
          .CanShowStats = someone.CanShowStats};
}

void SortFriends(std::vector<FriendView>& friends) {
  std::ranges::stable_sort(friends, {}, [](const FriendView& one) {
    // false sorts before true, hence the negation: an online "b" comes before an offline "a". Rows
    // with equal keys keep their order.
    return std::pair(!one.ConnectionStatus, engine::AlphabeticalKey(one.Name));
  });
}

std::vector<FriendView> RowsOfFriends() {
  std::vector<FriendView> rows;
  for (auto& [id, someone] : system::Get<AshvarKradel::Social::Friends::IFriendSystem>()->Friends())
    rows.push_back(FriendView::Of(*someone));
  SortFriends(rows);
  return rows;
}

}  // namespace zolvek::ui::friendMenu
