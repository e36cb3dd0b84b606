#include "engine/audio/audio_source.hpp"

#include <algorithm>

#include "engine/audio/audio_mixer.hpp"

namespace engine {

AudioSource::~AudioSource() = default;

static void End(const std::shared_ptr<Voice>& voice) {
  if (voice) AudioMixer::Current().With([&] { voice->stopped = true; });
}

void AudioSource::SetLoop(bool loop) {
  _loop = loop;
  if (_voice) AudioMixer::Current().With([&] { _voice->loop = loop; });
}

void AudioSource::SetVolume(float volume) {
  _volume = std::clamp(volume, 0.f, 1.f);
  if (_voice) AudioMixer::Current().With([&] { _voice->volume = _volume; });
}

void AudioSource::TakeSettings(const AudioSource& other) {
  _clip = other._clip;
  _group = other._group;
  SetLoop(other._loop);
  SetVolume(other._volume);
}

std::shared_ptr<Voice> AudioSource::Start(AudioClip* clip, bool loop, double audioTime) {
  if (!clip || !IsRunning()) return nullptr;
  auto voice = std::make_shared<Voice>();
  voice->samples = clip->GetSamples();
  voice->group = _group;
  voice->volume = _volume;
  voice->loop = loop;
  AudioMixer::Current().Add(voice, audioTime);
  return voice;
}

void AudioSource::PlayAt(double audioTime) {
  End(_voice);
  _voice = Start(_clip.get(), _loop, audioTime);
}

void AudioSource::PlayOneShot(AudioClip* clip) {
  AudioMixer::Current().With([&] { std::erase_if(_oneShots, [](auto& voice) { return voice->ended; }); });
  if (auto voice = Start(clip, false, 0)) _oneShots.push_back(std::move(voice));
}

void AudioSource::Stop() {
  End(std::exchange(_voice, nullptr));
}

void AudioSource::Pause() {
  if (_voice) AudioMixer::Current().With([&] { _voice->paused = true; });
}

void AudioSource::Resume() {
  if (_voice) AudioMixer::Current().With([&] { _voice->paused = false; });
}

bool AudioSource::IsPlaying() const {
  bool playing = false;
  if (_voice) AudioMixer::Current().With([&] { playing = !_voice->ended && !_voice->paused; });
  return playing;
}

int AudioSource::Position() const {
  int position = 0;
  if (_voice) AudioMixer::Current().With([&] { position = _voice->position; });
  return position;
}

void AudioSource::OnDisable() {
  Stop();
  for (auto& voice : std::exchange(_oneShots, {})) End(voice);
}

}  // namespace engine
