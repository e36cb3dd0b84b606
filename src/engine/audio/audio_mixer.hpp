#pragma once
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/audio/audio_clip.hpp"
#include "engine/object/engine.hpp"

namespace engine {

// One playing of a clip.
struct Voice {
  std::shared_ptr<const AudioClip::Samples> samples;
  std::string group;
  float volume = 1;
  bool loop = false, paused = false;
  bool stopped = false;  // fades out within one block
  bool ended = false;    // played to its end, or stopped
  int64_t start = 0;     // sample of the audio clock
  int position = 0;      // sample of the clip
  float loudness = -1;   // at the end of the last block; none yet
};

// Puts all voices together. The sound device asks for them on its own thread; without a device nothing is
// heard, and the engine's frames turn the audio clock.
class AudioMixer : public Module {
 public:
  AudioMixer();
  ~AudioMixer() override;
  static AudioMixer& Current() { return Engine::Current().Get<AudioMixer>(); }

  bool OpenDevice();  // false, with a log line, when there is none
  bool HasDevice() const { return _device != 0; }
  double Time() const;  // the audio clock, in seconds

  // Volumes of groups, in decibels: 0 as it is, -80 silence. "Master" holds for everything.
  void SetDecibels(const std::string& group, float decibels);
  float Decibels(const std::string& group) const;
  float ListenerVolume() const { return _listenerVolume; }  // over all groups, 0 to 1
  void SetListenerVolume(float volume);

  void Add(std::shared_ptr<Voice> voice, double startTime);  // 0, or a time gone by: now
  template <class Change>
  void With(Change change) const {  // voices belong to the device's thread too
    std::lock_guard lock(_mutex);
    change();
  }

  // The next samples of both channels, added up; null only lets the time pass.
  void Mix(float* stereo, int count);

  void BeginFrame() override;
  void OnPause(bool paused) override;

 private:
  float Loudness(const Voice& voice) const;
  void MixVoice(Voice& voice, float* stereo, int count);

  mutable std::mutex _mutex;  // guards the voices and what Mix reads
  std::vector<std::shared_ptr<Voice>> _voices;
  std::map<std::string, float> _decibels;
  float _listenerVolume = 1;
  int64_t _now = 0;  // samples since the start
  double _silentTime = 0;
  uint32_t _device = 0;
};

}  // namespace engine
