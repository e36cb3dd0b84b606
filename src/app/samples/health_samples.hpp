#pragma once
#include "engine/names.hpp"
#include "extension/utils/pool_referencer.hpp"
#include "system/registry/message_hub.hpp"
#include "system/scene/i_scene_switch_event_messenger.hpp"
#include "system/scene/preparing/scene_preparer.hpp"

// Two players' health: how scenes start together, send messages, show and hide each other, and use pools.
namespace zolvek::sample {

class SAMPLE_DamagePlayer;

struct SAMPLE_MessageEntityFullHealth {
  SAMPLE_DamagePlayer* Sender;
};
struct SAMPLE_MessageEntityNotFullHealth {
  SAMPLE_DamagePlayer* Sender;
  int CurrentHealth;
};

class SAMPLE_DamagePlayer : public engine::Component {
 public:
  static inline engine::Event<SAMPLE_DamagePlayer&, int /*damage*/> OnEntityTakesDamage;

  // set in the scene
  engine::Ref<system::scene::ScenePreparer> _preparer;
  int _damageOnButtonClick = 15, _maxHealth = 350;
  system::scene::TypedScene* _sceneToShowOrHide = nullptr;
  engine::Ref<utils::PoolReferencer> _poolReferencer;
  engine::Ref<utils::PoolDescriptor> _dicePool;

  int MaxHealth() const { return _maxHealth; }
  int CurrentHealth() const { return _currentHealth; }
  void OnCreate() override;

  // for buttons
  void TakeDamage();
  void SendShowEvent() { _uiShower->SendDisplaySceneSwitchEvent(*_sceneToShowOrHide); }
  void SendHideEvent() { _uiShower->SendHideSceneSwitchEvent(*_sceneToShowOrHide); }
  void PlaceRandomDiceOnScreen();
  void FreeDice();

 private:
  void OnPreparationCanBegin();
  void OnAllScenesReady();

  int _currentHealth = 0;
  engine::Ref<system::MessageHub> _messengerHub;
  engine::Ref<system::scene::messenger::ISceneSwitchEventMessenger> _uiShower;
  std::vector<engine::Ref<engine::SceneObject>> _diceInstantiated;
};

class SAMPLE_CurrentHealthUIModifier : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Image> _healthBar, _healthBarEmpty;
  engine::Ref<engine::Text> _healthLeft;

  void OnCreate() override;

 private:
  void ShowHealth(SAMPLE_DamagePlayer& player, int damage);
};

// Seen while nobody is hurt, and when any scene is shown.
class SAMPLE_FullHealthUIModifier : public engine::Component,
                                    public system::scene::messenger::ISceneSwitchEventListener {
 public:
  engine::Ref<engine::SceneObject> _fullHealthCanvas;  // set in the scene

  void OnFirstFrame() override;
  void OnDestroy() override;
  void OnNewSceneDisplay(system::scene::TypedScene&) override { Show(true); }
  void OnBuildSceneDisplay(system::scene::TypedScene&) override {}
  void OnNewSceneHide(system::scene::TypedScene&) override { Show(false); }

 private:
  void OnFullHealth(const SAMPLE_MessageEntityFullHealth&) { Show(true); }
  void OnNotFullHealth(const SAMPLE_MessageEntityNotFullHealth&) { Show(false); }
  void Show(bool shown) { _fullHealthCanvas->SetActive(shown); }

  engine::Ref<system::scene::messenger::ISceneSwitchEventMessenger> _switchEventMessenger;
};

}  // namespace zolvek::sample
