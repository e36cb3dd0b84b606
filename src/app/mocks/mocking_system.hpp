#pragma once
#include <cstdint>
#include <string>

#include "engine/object/component.hpp"
#include "system/names.hpp"

namespace zolvek::system {
class DependencyInjectorSingleton;
}  // namespace zolvek::system
class SceneLauncherMock;

namespace AshvarKradel {

namespace Contents {
class CardServiceMock;
}
namespace Tests {
class SceneSwitchEventMessengerMock;
}
namespace Texts {
class ClientTextServiceMock;
class TextServiceMock;
}  // namespace Texts

// Lets one scene run on its own, without the system scene, the boot and a server: it brings a registry,
// stand-ins for what screens use, and one sample card. When the whole client runs, it removes itself.
class MockingSystem : public engine::Component {
 public:
  // set in the scene; shown once the services run
  zolvek::system::scene::TypedScene* _sceneToDisplayOnStart = nullptr;

  void OnCreate() override;
  void OnFirstFrame() override;

  int32_t AllocateText(const std::string& text);
  int32_t AllocateCapacityId() { return ++_currentCapacityId; }
  int32_t AllocateCapacityEffectId() { return ++_currentCapacityEffectId; }
  int32_t AllocateAggregatId() { return ++_currentAggregatId; }
  int32_t AllocateCardId() { return ++_currentCardId; }
  void CreateServices();

 private:
  engine::Routine Run();
  void AddSampleCard();

  engine::Ref<zolvek::system::DependencyInjectorSingleton> _dependencyInjector;
  engine::Ref<SceneLauncherMock> _sceneLauncher;
  engine::Ref<Tests::SceneSwitchEventMessengerMock> _sceneScwitcherMessenger;
  engine::Ref<Contents::CardServiceMock> _cardService;
  engine::Ref<Texts::TextServiceMock> _textService;
  engine::Ref<Texts::ClientTextServiceMock> _clientTextService;
  int32_t _currentCapacityId = 0, _currentCapacityEffectId = 0, _currentTextId = 0, _currentAggregatId = 0,
          _currentCardId = 0;
};

}  // namespace AshvarKradel
