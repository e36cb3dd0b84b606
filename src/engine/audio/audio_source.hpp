#pragma once
#include <memory>
#include <string>

#include "engine/audio/audio_clip.hpp"
#include "engine/object/component.hpp"

namespace engine {

struct Voice;

// Plays clips, one at a time besides its one-shots. It is silent while it is disabled.
class AudioSource : public Component {
 public:
  ~AudioSource() override;

  AudioClip* Clip() const { return _clip.get(); }
  void SetClip(AudioClip* clip) { _clip = clip; }  // heard from the next Play on
  bool Loop() const { return _loop; }
  void SetLoop(bool loop);
  float Volume() const { return _volume; }
  void SetVolume(float volume);  // 0 to 1
  const std::string& Group() const { return _group; }
  void SetGroup(std::string group) { _group = std::move(group); }
  void TakeSettings(const AudioSource& other);  // all of the above

  void Play() { PlayAt(0); }      // from the beginning, also when it plays
  void PlayAt(double audioTime);  // on the mixer's clock
  void Stop();                    // and back to the beginning
  void Pause();
  void Resume();
  bool IsPlaying() const;  // or is to play at a later time
  int Position() const;    // in samples of the clip; all of them once it has played to its end
  void PlayOneShot(AudioClip* clip);

  void OnDisable() override;

 private:
  std::shared_ptr<Voice> Start(AudioClip* clip, bool loop, double audioTime);

  Ref<AudioClip> _clip;
  std::string _group;
  float _volume = 1;
  bool _loop = false;
  std::shared_ptr<Voice> _voice;  // of the last Play
  std::vector<std::shared_ptr<Voice>> _oneShots;
};

}  // namespace engine
