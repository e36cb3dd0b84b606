#include "app/samples/health_samples.hpp"

#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::sample {

using system::scene::messenger::ISceneSwitchEventMessenger;

// ---- the player

void SAMPLE_DamagePlayer::OnCreate() {
  _currentHealth = _maxHealth;
  _preparer->OnPreparationCanBegin.Add(this, &SAMPLE_DamagePlayer::OnPreparationCanBegin);
  _preparer->OnAllScenesReadyToStart.Add(this, &SAMPLE_DamagePlayer::OnAllScenesReady);
}

void SAMPLE_DamagePlayer::OnPreparationCanBegin() {
  _preparer->OnPreparationCanBegin.Remove(this, &SAMPLE_DamagePlayer::OnPreparationCanBegin);
  _messengerHub = system::Get<system::MessageHub>();
  _uiShower = system::Get<ISceneSwitchEventMessenger>();
  _messengerHub->Publish(SAMPLE_MessageEntityFullHealth{this});
  _preparer->MarkSceneAsReady();
}

void SAMPLE_DamagePlayer::OnAllScenesReady() {
  _preparer->OnAllScenesReadyToStart.Remove(this, &SAMPLE_DamagePlayer::OnAllScenesReady);
  OnEntityTakesDamage(*this, 0);
}

void SAMPLE_DamagePlayer::TakeDamage() {
  _currentHealth -= _damageOnButtonClick;
  OnEntityTakesDamage(*this, _damageOnButtonClick);
  _messengerHub->Publish(SAMPLE_MessageEntityNotFullHealth{this, _currentHealth});
}

void SAMPLE_DamagePlayer::PlaceRandomDiceOnScreen() {
  float x = 150 * float(_diceInstantiated.size()) + 150;
  _diceInstantiated.push_back(_poolReferencer->GetFromPool(_dicePool.get(), {x, 50, 0}, {}, Owner()));
}

void SAMPLE_DamagePlayer::FreeDice() {
  for (auto& die : _diceInstantiated) _poolReferencer->Pool(_dicePool.get(), die.get());
  _diceInstantiated.clear();
}

// ---- who shows the health

void SAMPLE_CurrentHealthUIModifier::OnCreate() {
  SAMPLE_DamagePlayer::OnEntityTakesDamage.Add(this, &SAMPLE_CurrentHealthUIModifier::ShowHealth);
}

void SAMPLE_CurrentHealthUIModifier::ShowHealth(SAMPLE_DamagePlayer& player, int) {
  _healthLeft->SetText(std::to_string(player.CurrentHealth()) + "/" + std::to_string(player.MaxHealth()));
  float left = float(player.CurrentHealth()) / float(player.MaxHealth());
  _healthBar->SetFillAmount(left);
  _healthBarEmpty->SetFillAmount(1 - left);
}

void SAMPLE_FullHealthUIModifier::OnFirstFrame() {
  auto hub = system::Get<system::MessageHub>();
  hub->Subscribe<SAMPLE_MessageEntityFullHealth>(this, &SAMPLE_FullHealthUIModifier::OnFullHealth);
  hub->Subscribe<SAMPLE_MessageEntityNotFullHealth>(this, &SAMPLE_FullHealthUIModifier::OnNotFullHealth);
  _switchEventMessenger = system::Get<ISceneSwitchEventMessenger>();
  _switchEventMessenger->SubscribeToSwitchEvent(this);
}

void SAMPLE_FullHealthUIModifier::OnDestroy() {
  if (_switchEventMessenger) _switchEventMessenger->UnsubscribeToSwitchEvent(this);
}

}  // namespace zolvek::sample
