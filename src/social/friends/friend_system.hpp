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
  int PollingRate() const { return _pollingRate; }
  void SetPollingRate(int seconds) override { _pollingRate = seconds; }
  bool Polling() const { return _polling; }
  void SetPolling(bool polling) override { _polling = polling; }
  void Initialize() override {}

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}

 private:
  std::string _pollingUrl, _version, _device;
  int _pollingRate = 0;
  bool _polling = false;
};

}  // namespace AshvarKradel::Social::Friends
