#pragma once
#include <functional>

#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/scene/preparing/prepared_component.hpp"

namespace AshvarKradel {
struct IService;
namespace Data {
struct IRemoteVariableService;
}
namespace Networking::gateway {
class GatewayRequestManager;
}
}  // namespace AshvarKradel
namespace zolvek::system {
namespace sounds {
class PlayList;
}  // namespace sounds
}  // namespace zolvek::system
namespace zolvek::extension::runtime::ui::animate::timeline {
class AnimateTimeLine;
}

// Starts all services, waits until the game server is there for the player, and leads to the log-in. Whatever
// the server does, it tries again.
class GameLoader : public zolvek::system::scene::PreparedComponent {
 public:
  // set in the scene
  zolvek::system::scene::TypedScene* _authenticationBackgroundScene = nullptr;
  engine::Ref<engine::SceneObject> _gameServicesHolder;  // lives for the whole run
  engine::Ref<zolvek::system::scene::ContextScenes> _loginContext;
  engine::Ref<zolvek::extension::runtime::ui::animate::timeline::AnimateTimeLine> _loadingAnimation;
  engine::Ref<zolvek::system::sounds::PlayList> _menuPlaylist;

  void OnCreate() override;

 private:
  void OnReady() override { StartRoutine(Load()); }
  engine::Routine Load();

  void ForEachService(const char* step, void (AshvarKradel::IService::*call)());
  void SetUpServices();
  void LinkServices();

  engine::Routine ReachServer();
  void AskToRetry();
  void RetryLoadAnalytics() { _shouldRetryToLoadAnalytics = true; }
  engine::Routine WaitForEndOfMaintenance();
  engine::Routine LoadRemoteVariables();
  engine::Routine LoadLanguage();

  Uses<zolvek::system::scene::ISceneSwitcherSystem> _sceneSwitcherSystem;
  Uses<zolvek::system::sounds::SoundPlayerSystem> _soundPlayer;
  Uses<AshvarKradel::Networking::gateway::GatewayRequestManager> _gatewayRequestManager;
  bool _shouldRetryToLoadAnalytics = false;
};
