#include "menu/startup_context_controller.hpp"

#include "data/cards/i_card_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/object/scene.hpp"
#include "menu/card_catalogue_builder.hpp"
#include "networking/gateway/i_reconnection_service.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/context_scenes.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"
#include "system/scene/scene_preparer.hpp"

namespace zolvek::controller {

using namespace AshvarKradel;
using ui::controller::SceneController;

static int32_t GetClientVersion() {
  return system::Get<GameProfileSetup>()->Profile().GetApplicationVersion();
}

void StartupContextController::Map() {
  system::Register<StartupContextController>(this);
}

void StartupContextController::Dispose() {
  system::Unregister<StartupContextController>(this);
}

engine::Routine StartupContextController::OnPreparation() {
  _dataService = system::Get<Data::DataService>();
  system::Get<Networking::gateway::IReconnectionService>()->SetIsStrictConnectionCheckShouldBeUsed(true);
  _catalogue->Start();
  _dataService->RetrieveMainMenuData(int32_t(system::Get<Contents::ICardService>()->Cards().size()));
  _dataService->OnMainMenuDataReceived.Add(this, &StartupContextController::OnMainMenuDataReceived);
  co_await engine::NextFrame();
}

void StartupContextController::BuildContextBeforeLoadingScenes() {
  engine::LogInfo("BUILD CONTEXT HERE");
  const Player::LocalPlayer& player = system::Get<Player::LocalPlayerAccountService>()->Player;
  if (player.Nickname.empty()) {
    engine::LogInfo("NICKNAME EMPTY, NEED TO OPEN HEROE NAME CANVAS " + player.NicknameTemp);
    _heroeNameSceneParameter->NameHeroe = player.NicknameTemp;
    Show(_createNameHeroe);
  }
  if (GetClientVersion() < _dataService->MinimumClientVersion()) Show(_popupInvalidClientVersion);
}

void StartupContextController::OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData& reply) {
  StartRoutine(
      RoutineProcessStartupActions(reply.ClientInformations ? reply.ClientInformations->MinimumVersion : 0));
}

engine::Routine StartupContextController::RoutineProcessStartupActions(int32_t minimumVersion) {
  while (!_areScenesLoaded) co_await engine::NextFrame();
  if (GetClientVersion() < minimumVersion)
    Show(_popupInvalidClientVersion);
  else
    _dataService->RetrieveClanData();
}

void StartupContextController::Show(system::scene::TypedScene* scene) {
  SceneController::ToShow(*scene).ExecuteActions(*_sceneSwitchEventMessenger);
}

void StartupContextController::ReturnToRegisterMenu() {
  _sceneSwitcherSystem->SwitchToContext(*_authentication);
}

void BuildStartupScene(engine::SceneBuilder& scene) {
  auto& assets = engine::AssetLibrary::Current();
  engine::SceneObject* root = scene.Add("startup");
  auto* preparer = root->Add<system::scene::ScenePreparer>();
  auto* controller = root->Add<StartupContextController>();
  controller->_scenePreparer = preparer;
  controller->_catalogue = root->Add<CardCatalogueBuilder>();
  controller->_parameter = &assets.Shared<ui::controller::StartupContextControllerParameter>();
  controller->_parameter->_defaultScenesListers = {{&PlainMenuScene()}, {&PlainMenuScene()}, {}};
  controller->_heroeNameCreated = {{&PlainMenuScene()}, {}, {&HeroNameScene()}};
  controller->_authentication = &system::scene::LoginContext();
  controller->_createNameHeroe = &HeroNameScene();
  controller->_popupInvalidClientVersion = &InvalidVersionScene();
  controller->_heroeNameSceneParameter =
      &assets.Shared<ui::controller::RegisterCreateHeroesNameServerScenesData>();
}

}  // namespace zolvek::controller
