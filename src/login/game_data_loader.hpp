#pragma once
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/scene/preparing/prepared_component.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/popups.hpp"

namespace AshvarKradel {
namespace Data {
class DataService;
struct IRemoteVariableService;
}  // namespace Data
namespace Networking {
struct GetGameServerInformationsRequest;
struct GetGameServerInformationsResponseData;
}  // namespace Networking
}  // namespace AshvarKradel

// Fetches all that the main menu needs for a player who has just logged in, and tells the real-time links
// where their servers are. What can't be had leads back to the log-in.
class GameDataLoader : public zolvek::system::scene::PreparedComponent {
 public:
  // set in the scene
  zolvek::system::scene::TypedScene* _authenticationBackgroundScene = nullptr;
  engine::Ref<zolvek::system::scene::ContextScenes> _authenticationContext, _mainMenuContext;
  engine::Ref<zolvek::ui::controller::StartupContextControllerParameter> _startupContextControllerParameter;
  ServerKey _connectionSuccesfulKey;

  bool AutoSwitchToMainMenuEnabled = true;  // off while the tutorial leads on by itself
  engine::Event<> OnGameDataLoadingFinished;

 private:
  using FightServerRequest = std::shared_ptr<AshvarKradel::Networking::GetGameServerInformationsRequest>;
  using FightServer = AshvarKradel::Networking::GetGameServerInformationsResponseData;

  void OnPreparation() override;
  void OnReady() override;

  engine::Routine LoadOrGoBack();
  engine::Routine Load();
  engine::Routine LoadData();
  engine::Routine WaitForPictures();
  engine::Routine WaitForFightServer(FightServerRequest request);
  engine::Routine LoadClanData();

  void SetupAccessAndSystems(const FightServer& fightServer);
  void SetupSocialServerAccess();
  void SetupFriendAccess();
  void SetupTutorialAccess();

  Uses<AshvarKradel::Data::DataService> _dataService;
  Uses<AshvarKradel::Data::IRemoteVariableService> _remoteVariables;
  bool _shouldGoBackToAuthenticationMenu = false;
  zolvek::ui::popup::Wait _wait;
};

zolvek::system::scene::TypedScene& GameDataLoadingScene();
void BuildGameDataLoadingScene(engine::SceneBuilder& scene);
