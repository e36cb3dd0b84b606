/*
 * Fetches what the game needs after a log-in, sets up the connections with it and opens the main
 * menu. Load runs the steps in order: data, pictures, fight server, clans, set-up. A step that
 * cannot go on sets _shouldGoBackToAuthenticationMenu, and Load stops at its next check.
 * LoadOrGoBack waits for the end and leads back to the log-in after a failure.
 */
#include "login/game_data_loader.hpp"

#include "contracts/friends/i_friend_defy_system.hpp"
#include "contracts/friends/i_friend_system.hpp"
#include "contracts/tutorial/i_tutorial_starter.hpp"
#include "data/contents/data_retrieval_operations.hpp"
#include "data/contents/records/clan_data.hpp"
#include "data/notifications/i_notification_service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "login/background.hpp"
#include "networking/gateway/gateway_alive_ping_service.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "networking/http/polled_page.hpp"
#include "networking/realtime/get_game_server_informations_request.hpp"
#include "networking/realtime/i_sfs2x_service.hpp"
#include "networking/realtime/i_smartfox_service.hpp"
#include "system/config/config_site.hpp"
#include "system/config/device_utils.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/images/image_manager.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/screens/show.hpp"

using namespace AshvarKradel;
using engine::Routine;
namespace registry = zolvek::system;

// The first is the pause after a failed try, the second the longest wait for pictures.
static constexpr double kSecondsBetweenTries = 1.5, kSecondsForPictures = 6;

static void SwitchTo(zolvek::system::scene::ContextScenes& context) {
  registry::Get<zolvek::system::scene::ISceneSwitcherSystem>()->SwitchToContext(context);
}

void GameDataLoader::OnPreparation() {
  registry::Register<GameDataLoader>(this);
}

void GameDataLoader::OnReady() {
  zolvek::ui::ShowScene(*_authenticationBackgroundScene);
  _wait = zolvek::ui::popup::ShowWait(_connectionSuccesfulKey, {.dim = false});
  StartRoutine(LoadOrGoBack());
}

// ---- fetching

// The log-in leads straight back here, so without the pause a server with one bad page would be asked for
// everything again and again, as fast as it answers.
Routine GameDataLoader::LoadOrGoBack() {
  Routine load = Load();
  co_await load;
  // Load can end badly in two ways: the routine itself fails, or a step has set the flag. After a
  // success there is nothing left to do, since Load has done the set-up itself.
  if (!load.Failed() && !_shouldGoBackToAuthenticationMenu) co_return;
  co_await engine::Seconds(kSecondsBetweenTries);
  SwitchTo(*_authenticationContext);
}

static auto AskWhereFightServerIs() {
  const ConfigSite& site = registry::Get<GameProfileSetup>()->Profile();
  // Shared, so the request lives on while it is under way and the caller still holds it when the
  // answer is read.
  auto request = std::make_shared<Networking::GetGameServerInformationsRequest>();
  request->Process(site.url_root + "config_corvo.xml", site.devVersionID, DeviceUtils::ComputeDeviceType(),
                   nullptr);
  return request;
}

Routine GameDataLoader::Load() {
  engine::LogInfo("game loading phase 2 started");
  registry::Get<Contents::notification::INotificationService>()->RequestLocalNotifications();
  Routine data = LoadData();
  co_await data;
  // The flag must be tested right after each step: WaitForPictures and WaitForFightServer assign
  // it anew and would wipe out an earlier failure.
  if (_shouldGoBackToAuthenticationMenu) co_return;

  // Asked before the wait for the pictures, so both run side by side. If the answer takes 2
  // seconds and the pictures 5, this costs about 5 seconds and not 7.
  FightServerRequest request = AskWhereFightServerIs();
  Routine pictures = WaitForPictures();
  co_await pictures;
  if (_shouldGoBackToAuthenticationMenu) co_return;
  Routine fightServer = WaitForFightServer(request);
  co_await fightServer;
  if (_shouldGoBackToAuthenticationMenu) co_return;

  Routine clans = LoadClanData();
  co_await clans;
  // Data is there: WaitForFightServer counts an answer without it as a failure, and the check
  // above has then already ended the routine.
  SetupAccessAndSystems(*request->Response().Data);
}

// When the server is gone, the reconnection service ends this and the clans' loop.
Routine GameDataLoader::LoadData() {
  // Tries again after each failure until the data is there. No operation at all ends the loop and
  // leads back to the log-in.
  while (auto operation = _dataService->RetrieveData()) {
    co_await operation;
    if (operation->Success()) co_return;
    // Asking again cannot bring back a lost session, so this failure is not repeated but leads to
    // a new log-in.
    if (operation->Request().Response().IsSessionLost) {
      engine::LogError("Session lost on retrieve data");
      _shouldGoBackToAuthenticationMenu = true;
      co_return;
    }
    co_await engine::Seconds(kSecondsBetweenTries);
  }
  engine::LogError("No retrieve data operation");
  _shouldGoBackToAuthenticationMenu = true;
}

Routine GameDataLoader::WaitForPictures() {
  // Starting at second 10, the wait lasts until 16 at the latest. Pictures finished at 14 let the
  // loading go on; if they are still on their way at 16, it goes back to the log-in.
  double latest = engine::Now().time + kSecondsForPictures;
  while (!ImageManager::GetInstance()->IsDownloadingFinished() && engine::Now().time < latest)
    co_await engine::NextFrame();
  _shouldGoBackToAuthenticationMenu = engine::Now().time >= latest;
}

Routine GameDataLoader::WaitForFightServer(FightServerRequest request) {
  co_await request;
  auto reconnection = registry::Get<Networking::gateway::IReconnectionService>();
  // An answer that succeeds but carries no data is a failure too, because the set-up reads host
  // and port from it. The reconnection service is told the same verdict.
  _shouldGoBackToAuthenticationMenu = !request->Response().Success || !request->Response().Data;
  if (_shouldGoBackToAuthenticationMenu)
    reconnection->AddFailRequest();
  else
    reconnection->AddSuccessRequest();
}

Routine GameDataLoader::LoadClanData() {
  while (true) {
    auto operation = _dataService->RetrieveClanData();
    co_await operation;
    // Any failure is tried again after the pause. This step does not set the flag, so Load gets
    // past it only with the clans' data.
    if (operation->Success()) co_return;
    co_await engine::Seconds(kSecondsBetweenTries);
  }
}

// ---- setting up

void GameDataLoader::SetupAccessAndSystems(const FightServer& fightServer) {
  // The addresses are entered before OnGameDataLoadingFinished is raised, so its listeners find
  // both links set up. The tutorial and the menu come after it.
  auto link = registry::Get<Networking::Smartfox::ISmartfoxService>();
  link->Host = fightServer.Host;
  link->Port = fightServer.Port;
  link->SmartConnect = fightServer.SmartConnect;
  SetupSocialServerAccess();
  SetupFriendAccess();
  registry::Get<Social::Friends::GatewayAlivePingService>()->SetPolling(true);
  engine::LogInfo("game loading phase 2 finished");
  OnGameDataLoadingFinished();

  SetupTutorialAccess();
  _startupContextControllerParameter->CurrentContext =
      zolvek::ui::controller::StartupContextControllerParameter::Context::DEFAULT;
  // With this off, the scene stays after loading, and whoever listens to OnGameDataLoadingFinished
  // decides where to go.
  if (AutoSwitchToMainMenuEnabled) SwitchTo(*_mainMenuContext);
}

void GameDataLoader::SetupSocialServerAccess() {
  auto link = registry::Get<Networking::sfs2x::ISfs2XService>();
  // The second argument is the value used when the server names none.
  link->Host = _remoteVariables->Get<std::string>("SMARTFOX_SOCIAL_IP", "");
  link->TCPPort = _remoteVariables->Get("SMARTFOX_SOCIAL_PORT", 0);
  link->WebsocketPort = _remoteVariables->Get("SMARTFOX_SOCIAL_PORT_WS", 0);
  link->PollingRate = _remoteVariables->Get("SMARTFOX_BLUEBOX_POLLINGRATE", 0);
  link->BlueboxPort = _remoteVariables->Get("SMARTFOX_BLUEBOX_PORT", 0);
  link->WaitResponseSeconds = _remoteVariables->Get("SMARTFOX_WAIT_RESPONSE_TIME", 0);
  link->WaitNoResponseSeconds = _remoteVariables->Get("SMARTFOX_NO_RESPONSE_SECONDS", 0);
}

// A server that names no period wants no polling; one that names it badly gets the usual one.
static int PollingPeriod(const Data::IRemoteVariableService& variables, std::string_view name) {
  constexpr int kUsual = 5;
  // Get alone would give 5 in both cases, so a missing name is looked for first. No entry gives 0,
  // an unreadable one 5, and 12 gives 12.
  return variables.Variables()[name].IsNone() ? 0 : variables.Get(name, kUsual);
}

void GameDataLoader::SetupFriendAccess() {
  auto friends = registry::Get<Social::Friends::IFriendSystem>();
  auto challenges = registry::Get<Social::Friends::IFriendDefySystem>();
  // Both periods are set before Initialize and before polling is switched on, so the first round
  // already keeps to them.
  friends->Page().Rate = PollingPeriod(*_remoteVariables, "TICK_AMIS_V2_PERIODE");
  challenges->Page().Rate = PollingPeriod(*_remoteVariables, "TICK_DEFIS_V2_PERIODE");
  friends->Initialize();
  friends->Page().Polling = challenges->Page().Polling = true;
}

void GameDataLoader::SetupTutorialAccess() {
  // Without the variable there is no tutorial.
  if (_remoteVariables->Get("TUTORIAL_ENABLED", false))
    registry::Get<Tutorial::ITutorialStarter>()->StartTutorial();
}

zolvek::system::scene::TypedScene& GameDataLoadingScene() {
  return zolvek::system::scene::SceneAt("login/game data");
}

void BuildGameDataLoadingScene(engine::SceneBuilder& scene) {
  auto* loader = zolvek::system::scene::AddPrepared<GameDataLoader>(scene, "game data");
  // The loader uses these pointers without a test, so they must be set before it becomes ready.
  loader->_authenticationBackgroundScene = &zolvek::controller::AuthenticationBackgroundScene();
  loader->_authenticationContext = &zolvek::system::scene::LoginContext();
  loader->_mainMenuContext = &zolvek::system::scene::MainMenuContext();
  loader->_startupContextControllerParameter =
      &zolvek::ui::Parameter<zolvek::ui::controller::StartupContextControllerParameter>();
  loader->_connectionSuccesfulKey = {"_LOADING_CARDS", "On bat les cartes…"};
}
