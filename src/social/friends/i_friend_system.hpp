#pragma once
#include <string>

namespace AshvarKradel::Social::Friends {

// The player's friends, which a page of the server lists.
struct IFriendSystem {
  virtual ~IFriendSystem() = default;
  virtual void SetPollingUrl(std::string url) = 0;
  virtual void SetVersion(std::string version) = 0;
  virtual void SetDevice(std::string device) = 0;
  virtual void SetPollingRate(int seconds) = 0;  // 0: never
  virtual void SetPolling(bool polling) = 0;
  virtual void Initialize() = 0;  // for the player who has just logged in
};

}  // namespace AshvarKradel::Social::Friends
