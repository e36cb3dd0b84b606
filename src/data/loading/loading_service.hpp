#pragma once
#include <vector>

#include "data/loading/loading_screen.hpp"
#include "data/service.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Loading {

struct ILoadingService {
  virtual ~ILoadingService() = default;
  // They take turns. An empty one when none suits the player's league.
  virtual LoadingScreen NextLoadingScreen() = 0;
};

class LoadingService : public Service<LoadingService, ILoadingService> {
 public:
  LoadingScreen NextLoadingScreen() override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& responseData) override;

  Uses<Player::LocalPlayerAccountService> _playerAccount;
  LoadingScreen _defaultLoadingScreen;
  std::vector<LoadingScreen> _loadingScreens;  // by position
  int _currentLoadingScreenIndex = -1;
};

}  // namespace AshvarKradel::Loading
