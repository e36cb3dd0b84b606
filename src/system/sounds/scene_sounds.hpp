#pragma once
#include <string>

#include "engine/audio/audio_source.hpp"
#include "system/sounds/play_list.hpp"

namespace zolvek::system::sounds {

// For buttons of scenes: each plays what the scene gave it.
class PlaySound : public engine::Component {
 public:
  engine::Ref<SoundChoice> _soundsToPlay;  // set in the scene
  ~PlaySound() override;
  void PlayOneShot(SoundPlayerSystem* player);
};

class PlayPlaylist : public engine::Component {
 public:
  engine::Ref<PlayList> _playlistToPlay;  // set in the scene
  ~PlayPlaylist() override;
  void PlayOn(SoundPlayerSystem* player);
};

}  // namespace zolvek::system::sounds

// Sounds whenever it is enabled.
class PlayClipFromAudioSource : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::AudioSource> audioSource;
  engine::Ref<engine::AudioClip> audioClip;
  bool loop = false;

  void OnEnable() override;
};

// What plays the states of an animation.
struct IAnimator {
  virtual ~IAnimator() = default;
  virtual void Play(int fullPathHash, int layer, float normalizedTime) = 0;
};

// On a state of an animation: every other time it is entered, it starts again somewhere in its middle.
class PlayRandom {
 public:
  void OnStateEnter(IAnimator& animator, int fullPathHash, int layer);

 private:
  bool randomized = false;
};
