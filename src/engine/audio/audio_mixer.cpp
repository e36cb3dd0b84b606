#include "engine/audio/audio_mixer.hpp"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace engine {

static constexpr float kSilence = -80;  // decibels
static constexpr int kBlock = 1024;     // samples that the device asks for at once: 23 ms

AudioMixer::AudioMixer() = default;

AudioMixer::~AudioMixer() {
  if (!_device) return;
  SDL_CloseAudioDevice(_device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

static void FillDevice(void* mixer, Uint8* bytes, int size) {
  auto* stereo = reinterpret_cast<float*>(bytes);
  int count = size / int(2 * sizeof(float));
  std::fill_n(stereo, 2 * count, 0.f);
  static_cast<AudioMixer*>(mixer)->Mix(stereo, count);
}

bool AudioMixer::OpenDevice() {
  SDL_AudioSpec wanted{};
  wanted.freq = kAudioRate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = kBlock;
  wanted.callback = &FillDevice;
  wanted.userdata = this;
  if (!_device && SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
    _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (!_device) {
    LogWarning(std::string("No sound: ") + SDL_GetError());
    return false;
  }
  for (AudioClip* clip : AssetLibrary::Current().All<AudioClip>()) clip->Prepare();
  SDL_PauseAudioDevice(_device, 0);
  return true;
}

void AudioMixer::OnPause(bool paused) {
  if (_device) SDL_PauseAudioDevice(_device, paused);
}

double AudioMixer::Time() const {
  std::lock_guard lock(_mutex);
  return double(_now) / kAudioRate;
}

void AudioMixer::BeginFrame() {
  if (_device) return;
  _silentTime += Now().realDelta;
  Mix(nullptr, int(std::llround(_silentTime * kAudioRate) - _now));
}

// ---- volumes

void AudioMixer::SetDecibels(const std::string& group, float decibels) {
  std::lock_guard lock(_mutex);
  _decibels[group] = decibels;
}

float AudioMixer::Decibels(const std::string& group) const {
  auto found = _decibels.find(group);
  return found == _decibels.end() ? 0 : found->second;
}

void AudioMixer::SetListenerVolume(float volume) {
  std::lock_guard lock(_mutex);
  _listenerVolume = std::clamp(volume, 0.f, 1.f);
}

float AudioMixer::Loudness(const Voice& voice) const {
  if (voice.stopped || voice.paused) return 0;
  float loudness = voice.volume * _listenerVolume;
  for (float decibels : {Decibels("Master"), Decibels(voice.group)})
    loudness *= decibels <= kSilence ? 0 : std::pow(10.f, decibels / 20);
  return loudness;
}

// ---- mixing

void AudioMixer::Add(std::shared_ptr<Voice> voice, double startTime) {
  std::lock_guard lock(_mutex);
  voice->start = std::max(_now, int64_t(std::llround(startTime * kAudioRate)));
  _voices.push_back(std::move(voice));
}

void AudioMixer::Mix(float* stereo, int count) {
  std::lock_guard lock(_mutex);
  for (auto& voice : _voices) MixVoice(*voice, stereo, count);
  std::erase_if(_voices, [](auto& voice) { return voice->ended; });
  _now += count;
  if (stereo)
    for (int i = 0; i < 2 * count; ++i) stereo[i] = std::clamp(stereo[i], -1.f, 1.f);
}

// Volumes glide over the block, so that no change, pause or stop clicks.
void AudioMixer::MixVoice(Voice& voice, float* stereo, int count) {
  float loudness = Loudness(voice);
  float from = voice.loudness < 0 ? loudness : voice.loudness;
  voice.loudness = loudness;
  voice.ended |= voice.stopped;
  if (voice.paused && (from == 0 || !stereo)) return;

  const AudioClip::Samples& samples = *voice.samples;
  const int16_t* values = stereo && samples.ready ? samples.values.data() : nullptr;
  if (stereo && !values) voice.loudness = 0;  // it will glide in
  int right = samples.channels - 1;
  for (int i = int(std::clamp<int64_t>(voice.start - _now, 0, count)); i < count;) {
    if (voice.position >= samples.count) {
      if (!voice.loop || samples.count == 0) {
        voice.ended = true;
        return;
      }
      voice.position = 0;
    }
    int run = std::min(count - i, samples.count - voice.position);
    for (int k = 0; values && k < run; ++k) {
      float scale = (from + (loudness - from) * float(i + k) / float(count)) / 32768;
      const int16_t* sample = values + (voice.position + k) * samples.channels;
      stereo[2 * (i + k)] += float(sample[0]) * scale;
      stereo[2 * (i + k) + 1] += float(sample[right]) * scale;
    }
    voice.position += run;
    i += run;
  }
  if (voice.position >= samples.count && !voice.loop) voice.ended = true;
}

}  // namespace engine
