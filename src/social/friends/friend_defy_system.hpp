#pragma once
#include <string>

#include "contracts/friends/i_friend_defy_system.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Social::Friends {

// Challenges between friends, which a page of the server lists.
class FriendDefySystem : public engine::Component, public IService, public IFriendDefySystem {
 public:
  std::string PollingUrl, Version, Device;
  int pollingRate = 0;  // seconds; 0: never
  bool polling = false;

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}
};

}  // namespace AshvarKradel::Social::Friends
