#pragma once
#include <string>

#include "app/mocks/service_mocks.hpp"
#include "engine/object/engine.hpp"
#include "engine/routine/event.hpp"
#include "networking/auth/authentication_service.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "networking/gateway/reconnection_service.hpp"
#include "networking/http/cookie_manager.hpp"
#include "server/game_server.hpp"
#include "support/step_until.hpp"
#include "system/scene/i_scene_switcher_system.hpp"

// Keeps the language, and has no texts of its own.
struct PlainTexts : AshvarKradel::Texts::ClientTextServiceMock {
  std::string language = "fr";
  engine::RoutineHandle DownloadAndLoadClientLanguage() override { return {}; }
  std::string GetClientLanguage() override { return language; }
};

// Notes where the client would go.
class NotedSwitches : public engine::Component, public zolvek::system::scene::ISceneSwitcherSystem {
 public:
  std::vector<std::string> contexts;
  bool isInMenu = true;
  engine::Event<zolvek::system::scene::ContextScenes&> newContext;

  bool IsLoadingANewContext() const override { return false; }
  void SwitchToContext(zolvek::system::scene::ContextScenes& context) override;
  void OverrideCurrentContextWithoutLoadingTo(zolvek::system::scene::ContextScenes&) override {}
  engine::Event<zolvek::system::scene::ContextScenes&>& OnNewContextLoaded() override { return newContext; }
  void IncreaseLoadPriorityOfTypedScene(const zolvek::system::scene::TypedScene&) override {}
  zolvek::system::scene::ContextScenes* GetCurrentContextScenes() const override;
};

// A client without screens beside a game server: the services that talk to it are there and started. A test
// adds others with Add, then calls Start.
struct Online {
  // Given the server of an earlier client, it finds the players that this one left there.
  explicit Online(std::shared_ptr<server::GameServer> server = std::make_shared<server::GameServer>());
  void UseServerAt(const std::string& url);  // in place of it, before the start
  void Start();                              // all services, as the application does
  template <class Service>
  Service* Add() {
    return holder->Add<Service>();
  }
  // Sends a request and waits for its end; false when it never came.
  testing::AssertionResult Send(
      std::shared_ptr<AshvarKradel::Networking::gateway::GatewayRequestBase> request);
  // Waits for an operation.
  testing::AssertionResult Finish(engine::Yieldable& operation);
  void Run(double seconds);  // of the game's clock

  std::shared_ptr<server::GameServer> keptServer;
  server::GameServer& server = *keptServer;
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  AshvarKradel::Networking::Http::CookieManager cookies;
  PlainTexts* texts;
  NotedSwitches* switches;
  AshvarKradel::Networking::gateway::GatewayRequestManager* gateway;
  AshvarKradel::Networking::gateway::ReconnectionService* reconnection;
  AshvarKradel::Networking::Authentication::AuthenticationService* login;
};
