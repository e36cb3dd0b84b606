#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Social::Friends {

// What the server says of a friend, or of somebody with whom an invitation is pending.
struct FriendData {
  int32_t Id = 0;
  std::string Nickname;
  int32_t Level = 0;
  std::string AvatarURL, AvatarPortal;
  int32_t MasterStarCount = 0;
  int32_t SmartfoxId = 0;
  bool CanShowStats = false;
  bool IsOnline = false;
  bool IsOutgoingInvitation = false, IsIngoingInvitation = false;
  engine::Value Portal;

  bool operator==(const FriendData&) const = default;
};

// One for each player in a list, kept up to date in place.
struct Friend : FriendData {
  engine::Event<> OnChange;

  Friend(const FriendData& data = {}) : FriendData(data) {}
  Friend(const Friend& other) : FriendData(other) {}  // without its listeners
  void Update(const FriendData& source) {
    if (source == *this) return;
    static_cast<FriendData&>(*this) = source;
    OnChange();
  }
};

// Somebody who was found by name, or who may be invited.
struct OtherPlayer {
  std::string Pseudo;
  std::string Identifier;  // the player's id, in decimal
};

}  // namespace AshvarKradel::Social::Friends
