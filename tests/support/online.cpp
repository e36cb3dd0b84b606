/*
 * Sets up an engine, a local server and the services that talk to it, and gives tests ways to let
 * time pass. The constructor only adds and registers; Start then brings to life whatever the
 * holder has, including what a test added in between. Sending, finishing and running all come down
 * to stepping the engine until a condition holds.
 */
#include "support/online.hpp"

#include "networking/gateway/gateway_request.hpp"
#include "networking/gateway/ledger.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

using namespace AshvarKradel;
using zolvek::kradel::config::CurrentSite;

void NotedSwitches::SwitchToContext(zolvek::system::scene::ContextScenes& context) {
  contexts.push_back(context.Name());
}

zolvek::system::scene::ContextScenes* NotedSwitches::GetCurrentContextScenes() const {
  return isInMenu ? &zolvek::system::scene::MainMenuContext() : nullptr;
}

void Online::UseServerAt(const std::string& url) {
  CurrentSite().url_root = url;
}

Online::Online(std::shared_ptr<server::GameServer> gameServer) : keptServer(std::move(gameServer)) {
  server.Serve(CurrentSite());
  engine::NewSceneObject("registry")->Add<zolvek::system::DependencyInjectorSingleton>();
  Add<GameProfileSetup>();
  texts = Add<PlainTexts>();
  switches = Add<NotedSwitches>();
  Add<Networking::gateway::Ledger>();
  gateway = Add<Networking::gateway::GatewayRequestManager>();
  reconnection = Add<Networking::gateway::ReconnectionService>();
  login = Add<Networking::Authentication::AuthenticationService>();
  reconnection->_connectionProblemContext =
      &engine.Assets().Shared<zolvek::system::scene::ContextScenes>("connection problem");
  zolvek::system::Register<Texts::IClientTextService>(texts);
  zolvek::system::Register<zolvek::system::scene::ISceneSwitcherSystem>(switches);
  zolvek::system::Register<Networking::Http::CookieManager>(&cookies);
}

// Two passes, so that each service has been initialised before the first one starts, and OnStart
// may rely on the others. Both passes follow the order of the holder's list.
void Online::Start() {
  auto services = holder->GetAll<IService>();
  for (IService* service : services) service->OnInitialize();
  for (IService* service : services) service->OnStart();
}

// Success means that the routine has ended, not that the server agreed to the request: a test has
// to look at the request for that.
testing::AssertionResult Online::Send(std::shared_ptr<Networking::gateway::GatewayRequestBase> request) {
  engine::RoutineHandle sent = gateway->Process(std::move(request));
  return StepUntil([&] { return !sent.Running(); });
}

testing::AssertionResult Online::Finish(engine::Yieldable& operation) {
  return StepUntil([&] { return !operation.KeepWaiting(); });
}

// Over HTTP each second asks the server something, so each has the whole patience.
void Online::Run(double seconds) {
  double end = engine::Now().realTime + seconds;
  while (engine::Now().realTime < end) {
    // Waits in pieces of at most a second. Run(2.5) begun at 10 waits for about 11, then 12, then
    // 12.5, where the minimum cuts the last piece short. A piece that fails ends the run.
    double next = std::min(engine::Now().realTime + 1, end);
    ASSERT_TRUE(StepUntil([&] { return engine::Now().realTime >= next; }));
  }
}
