#include "app/mocks/mocking_system.hpp"

#include "app/mocks/service_mocks.hpp"
#include "engine/object/scene_object.hpp"
#include "networking/http/cookie_manager.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/launch.hpp"
#include "system/scene/scene_mocks.hpp"

namespace AshvarKradel {

void MockingSystem::OnCreate() {
  if (NormalLaunchTag::Instance()) return engine::Destroy(Owner());
  _dependencyInjector =
      Owner()->AddChild("Dependency Injector")->Add<zolvek::system::DependencyInjectorSingleton>();
  _sceneLauncher = Owner()->AddChild("Scene Launcher")->Add<SceneLauncherMock>();
  _sceneScwitcherMessenger =
      Owner()->AddChild("Scene Switch Messenger")->Add<Tests::SceneSwitchEventMessengerMock>();
}

void MockingSystem::OnFirstFrame() {
  StartRoutine(Run());
}

engine::Routine MockingSystem::Run() {
  if (NormalLaunchTag::Instance()) co_return;
  CreateServices();
  auto services = Owner()->GetAll<IService>();
  for (IService* service : services) service->OnInitialize();
  for (IService* service : services) service->OnStart();
  for (int frame = 0; frame < 3; ++frame) co_await engine::NextFrame();
  if (_sceneToDisplayOnStart) _sceneScwitcherMessenger->SendDisplaySceneSwitchEvent(*_sceneToDisplayOnStart);
}

int32_t MockingSystem::AllocateText(const std::string& text) {
  ++_currentTextId;
  if (_textService) _textService->AddText(_currentTextId, text);
  return _currentTextId;
}

void MockingSystem::CreateServices() {
  Networking::Http::ShareCookies(Owner());
  _cardService = Owner()->AddChild("Card Service")->Add<Contents::CardServiceMock>();
  _textService = Owner()->AddChild("Text Service")->Add<Texts::TextServiceMock>();
  _clientTextService = Owner()->AddChild("Client Text Service")->Add<Texts::ClientTextServiceMock>();
  AddSampleCard();
}

void MockingSystem::AddSampleCard() {
  int32_t race = AllocateAggregatId(), guild = AllocateAggregatId(), itsClass = AllocateAggregatId();
  for (const char* name : {"Human", "Warriors", "Archer"}) AllocateText(name);

  int32_t cardId = AllocateCardId(), capacityId = AllocateCapacityId(), scriptId = AllocateCapacityEffectId();
  Card& card = _cardService->_cards[cardId];
  card.Id = cardId;
  card.IDName = AllocateText("Bob");
  card.RaceId = race;
  card.ClassId = itsClass;
  card.GuildId = guild;
  card.IsReleased = true;
  card.Level = card.Group = 1;

  CardCapacity capacity{.Id = capacityId, .Dices = {0, 1}, .Value = 2, .EffectId = scriptId};
  card.Capacities = {capacity};
  _cardService->_cardCapacities[capacityId] = capacity;

  CardCapacityScript& script = _cardService->_cardCapacityEffects[scriptId];
  script.Id = scriptId;
  script.NameId = AllocateText("Amazing effect");
  script.DescriptionId = AllocateText("Amazing effect description");
  script.Slug = "script_slug";
}

}  // namespace AshvarKradel
