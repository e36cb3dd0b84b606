#pragma once
#include <memory>
#include <vector>

#include "engine/audio/audio_source.hpp"
#include "engine/object/scene_object.hpp"
#include "system/sounds/sounds_type.hpp"

namespace zolvek::system::sounds {

// Plays one kind of sound. Each play is a copy of the template; those beyond the limit wait for an end.
// Delays are times on the audio clock; 0 is now.
class AudioSourceType : public engine::Component {
 public:
  struct AudioSourceInstance {
    engine::Ref<AudioSourceType> RefSoundType;
    engine::Ref<engine::AudioSource> AudioSource;  // disabled while it waits
    engine::Ref<engine::SceneObject> SceneObject;  // what the sound is linked to
    engine::RoutineHandle endWatcher;
  };
  using Instance = std::shared_ptr<AudioSourceInstance>;

  // set in the scene
  ::zolvek::system::sounds::SoundsType _soundsType = {};
  engine::Ref<engine::AudioSource> _sourceTemplate;
  int _totalCombinedSound = 1;  // heard at once
  bool _stopWhenPauseTimeScale = false;
  float _fadeTime = 1;
  bool _isKillable = true;

  ::zolvek::system::sounds::SoundsType SoundsType() const { return _soundsType; }

  Instance PlayOneShoot(engine::SceneObject* unit, double delay);
  void Override(const Instance& instance, engine::SceneObject* linkedObject, double delay);
  Instance GetFirstInstantiatedSound() const;  // null when there is none
  int GetAllCurrentSoundsPlaying() const;
  int GetAllCurrentSoundsPlayingAndInStandBy() const { return int(_audioSource.size()); }
  static bool IsAtOneFrameOfTheEnd(const Instance& clip);  // or gone
  static bool IsAudioSourcePlaying(const Instance& clip);

  void PauseAllSound();  // both only for kinds that stop with the game's time
  void ResumeAllSound();

  void KillAllSounds();  // the waiting ones too
  void KillSound(Instance clip);
  void KillSoundAndRemoveFromList(Instance clip, bool checkIfOtherCanBeActive);
  void RemoveFromListAndPlayNext(const Instance& clip, bool checkIfOtherCanBeActive);
  static void DestroyClip(const Instance& clip);
  void TryPlayNextSoundInQueue(bool checkIfOtherCanBeActive);
  void PlayNextOneInQueue();
  static void ActivateAudioSource(const Instance& audioSourceInstance);

  void StopAllInstanceWithFade();
  void StopWithFade(Instance clip);

 private:
  engine::Routine RemoveAtEndOfClip(Instance clip);
  engine::Routine FadeOut(Instance clip, float fadeTime, bool killAfter);

  std::vector<Instance> _audioSource;  // in the order of their making
};

using AudioSourceInstance = AudioSourceType::AudioSourceInstance;

}  // namespace zolvek::system::sounds
