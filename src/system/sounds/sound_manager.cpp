#include "system/sounds/sound_manager.hpp"

#include "engine/audio/audio_mixer.hpp"
#include "engine/storage/preferences.hpp"

static constexpr const char* kVolumeKey = "volume";

void SoundManager::OnCreate() {
  _instance = this;
  CurrentVolume = engine::AudioMixer::Current().ListenerVolume();
  if (!engine::preferences::Has(kVolumeKey)) return;
  SetVolume(engine::preferences::GetFloat(kVolumeKey));
  buttonON->SetActive(CurrentVolume > 0);
  buttonOFF->SetActive(CurrentVolume <= 0);
}

void SoundManager::SetVolume(float _volume) {
  engine::AudioMixer::Current().SetListenerVolume(_volume);
  CurrentVolume = _volume;
  engine::preferences::Set(kVolumeKey, _volume);
}

void SoundManager::PlaySound(int _id) {
  Source->PlayOneShot(Sounds.at(size_t(_id)).clip.get());
}

void SoundManager::PlaySound(const std::string& _name) {
  for (size_t i = 0; i < Sounds.size(); ++i)
    if (Sounds[i].name == _name) PlaySound(int(i));
}

void SoundManager::Play(int _id) {
  if (_instance && _id >= 0 && _id < int(_instance->Sounds.size())) _instance->PlaySound(_id);
}

void SoundManager::Play(const std::string& _name) {
  if (_instance) _instance->PlaySound(_name);
}

SoundRelay::~SoundRelay() = default;

void SoundRelay::PlaySound(const std::string& _name) {
  if (auto* manager = SoundManager::instance()) manager->PlaySound(_name);
}

void SoundRelay::PlaySound(int _id) {
  if (auto* manager = SoundManager::instance()) manager->PlaySound(_id);
}
