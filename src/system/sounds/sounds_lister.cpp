#include "system/sounds/sounds_lister.hpp"

namespace zolvek::system::sounds {

void SoundsLister::SetupSounds() {
  _sounds.clear();
  for (engine::SceneObject* child : _parentOfSounds->Children())
    if (auto* player = child->Get<AudioSourceType>()) _sounds.emplace(player->SoundsType(), player);
}

AudioSourceType* SoundsLister::GetSoundType(SoundsType nameSound) const {
  auto found = _sounds.find(nameSound);
  if (found != _sounds.end()) return found->second.get();
  engine::LogError("sound not found !");
  return nullptr;
}

AudioSourceType::Instance SoundsLister::GetInstantiatedSoundType(const AudioSourceType* soundType) {
  return soundType ? soundType->GetFirstInstantiatedSound() : nullptr;
}

AudioSourceType::Instance SoundsLister::GetInstantiatedSoundByName(SoundsType soundName) const {
  return GetInstantiatedSoundType(GetSoundType(soundName));
}

int SoundsLister::GetAllCurrentSoundsPlaying() const {
  int total = 0;
  for (auto& [type, player] : _sounds) total += player->GetAllCurrentSoundsPlaying();
  engine::LogInfo("total sound playing: " + std::to_string(total));
  return total;
}

}  // namespace zolvek::system::sounds
