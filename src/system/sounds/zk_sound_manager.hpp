#pragma once
#include <map>
#include <string>

#include "engine/audio/audio_source.hpp"
#include "engine/routine/event.hpp"

// Plays the audio sources that stand by name under the scene object "Sounds", a limited number of times at
// once, and fades from one music to the next. There is one; it survives its scene.
class ZKSoundManager : public engine::Component {
 public:
  using FadeEndCallback = engine::Callback<>;

  int nbSimultaneousPerAudioSource = 5;  // one more is let through
  int nbSimultaneousGlobal = 10;

  static ZKSoundManager* instance() { return _instance.get(); }
  void OnCreate() override;
  void Reset() { audioCounters.clear(); }

  void Play(const std::string& audioSourceName);
  void PlayOneShot(const std::string& audioSourceName);
  void PlayMusic(const std::string& audioSourceName, float fadeTime = 0, FadeEndCallback callback = nullptr);
  void PlayMusic(engine::AudioSource* audioSource, float fadeTime = 0, FadeEndCallback callback = nullptr);
  void Stop(const std::string& audioSourceName);
  void StopAll(const std::string& audioSourceName);  // its one-shots too

  // Clips have no source of their own here: these throw.
  void Play(engine::AudioClip* clip, engine::AudioSource* source = nullptr);
  void PlayMusic(engine::AudioClip* clip, float fadeTime = 0);
  void PlayOneShot(engine::AudioClip* clip, engine::AudioSource* source = nullptr);

 private:
  bool MayPlay(const std::string& name, int limit) const;
  void Count(const std::string& name, const engine::AudioSource& source);
  engine::Routine CountDown(std::string name, double seconds);
  engine::Routine CrossFade(engine::Ref<engine::AudioSource> current, engine::Ref<engine::AudioSource> next,
                            float duration, FadeEndCallback callback);

  std::map<std::string, int> audioCounters;  // plays in progress
  int globalCounter = 0;
  engine::Ref<engine::AudioSource> currentAudioSourceMusic;
  static inline engine::Ref<ZKSoundManager> _instance;
};

struct ZKAudioClip {
  engine::Ref<engine::AudioClip> audioClip;
  int maxSimultaneous = -1;
};
