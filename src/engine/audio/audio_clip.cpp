#include "engine/audio/audio_clip.hpp"

#include "engine/audio/audio_mixer.hpp"
#include "engine/platform/worker.hpp"

namespace engine {

AudioClip::~AudioClip() = default;

void AudioClip::SetSamples(int count, int channels, Maker make) {
  _samples = std::make_shared<Samples>();
  _samples->count = count;
  _samples->channels = channels;
  _make = std::move(make);
  if (AudioMixer::Current().HasDevice()) Prepare();
}

void AudioClip::SetSamples(std::vector<int16_t> values, int channels) {
  SetSamples(int(values.size()) / channels, channels, nullptr);
  _samples->values = std::move(values);
  _samples->ready = true;
}

void AudioClip::Prepare() {
  if (!_make) return;
  auto make = [samples = _samples, make = std::exchange(_make, nullptr)](const StopFlag&) {
    samples->values = make();
    samples->values.resize(size_t(samples->count * samples->channels));
    samples->ready = true;
  };
  workers::Start(std::move(make), nullptr);
}

}  // namespace engine
