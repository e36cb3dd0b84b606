#pragma once
#include "engine/object/component.hpp"
#include "social/friends/i_friend_system.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Social::Friends {

class FriendSystem : public engine::Component, public IService, public IFriendSystem {
 public:
  void SetPollingUrl(std::string url) override { _pollingUrl = std::move(url); }
  void SetVersion(std::string version) override { _version = std::move(version); }
  void SetDevice(std::string device) override { _device = std::move(device); }

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}

 private:
  std::string _pollingUrl, _version, _device;
};

}  // namespace AshvarKradel::Social::Friends
