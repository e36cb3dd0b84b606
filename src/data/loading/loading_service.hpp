#pragma once
#include <vector>

#include "data/loading/loading_screen.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Contents {
struct GetDataResponseData;
}
namespace AshvarKradel::Data {
class DataService;
}
namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}

namespace AshvarKradel::Loading {

struct ILoadingService {
  virtual ~ILoadingService() = default;
  // They take turns. An empty one when none suits the player's league.
  virtual LoadingScreen NextLoadingScreen() = 0;
};

class LoadingService : public engine::Component, public IService, public ILoadingService {
 public:
  LoadingScreen NextLoadingScreen() override;
  void OnInitialize() override;
  void OnStart() override;
  void OnStop() override;

 private:
  void LoadNewLoadingScreens(const Contents::GetDataResponseData& responseData);

  engine::Ref<Data::DataService> _dataService;
  engine::Ref<Player::LocalPlayerAccountService> _playerAccount;
  LoadingScreen _defaultLoadingScreen;
  std::vector<LoadingScreen> _loadingScreens;  // by position
  int _currentLoadingScreenIndex = -1;
};

}  // namespace AshvarKradel::Loading
