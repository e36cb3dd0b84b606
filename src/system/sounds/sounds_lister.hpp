#pragma once
#include <map>

#include "system/sounds/audio_source_type.hpp"

namespace zolvek::system::sounds {

// Knows the player of each kind of sound.
class SoundsLister : public engine::Component {
 public:
  using Sounds = std::map<SoundsType, engine::Ref<AudioSourceType>>;

  engine::Ref<engine::SceneObject> _parentOfSounds;  // set in the scene; its children are the players

  void OnCreate() override { SetupSounds(); }
  void SetupSounds();
  AudioSourceType* GetSoundType(SoundsType nameSound) const;  // null, with an error in the log, when unknown
  static AudioSourceType::Instance GetInstantiatedSoundType(const AudioSourceType* soundType);
  AudioSourceType::Instance GetInstantiatedSoundByName(SoundsType soundName) const;
  int GetAllCurrentSoundsPlaying() const;
  const Sounds& GetSounds() const { return _sounds; }
  engine::SceneObject* GetParentOfSounds() const { return _parentOfSounds.get(); }

 private:
  Sounds _sounds;
};

}  // namespace zolvek::system::sounds
