#pragma once
#include <vector>

#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace AshvarKradel::Social::Friends {
struct FriendData;
}

namespace zolvek::ui::friendMenu {

// Who a row is about.
struct FriendsInfo {
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoUrl;
  std::string Name;
  std::string Rank;               // the level
  bool ConnectionStatus = false;  // online
  std::string Identifier;         // the player's id, in decimal

  int32_t PlayerId() const;
  void OpenProfile() const;
  bool operator==(const FriendsInfo&) const = default;
};

// One row of the list of friends.
struct FriendView {
  int32_t Identifier = 0;
  std::string Name;
  std::string Rank;  // the level
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoUrl;
  bool ConnectionStatus = false;  // online
  bool CanShowDefy = false, CanShowStats = false;

  static FriendView Of(const AshvarKradel::Social::Friends::FriendData& someone);
  bool operator==(const FriendView&) const = default;
};

// Who is online comes first; then by name.
void SortFriends(std::vector<FriendView>& friends);
std::vector<FriendView> RowsOfFriends();  // sorted

struct FriendsMenuSceneParameter : controller::ServerSceneParameter {
  std::vector<FriendView> FriendsList;
};

}  // namespace zolvek::ui::friendMenu
