#pragma once
#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "engine/object/asset.hpp"

namespace engine {

inline constexpr int kAudioRate = 44100;  // samples a second, of clips and of the mixer

// A sound: interleaved samples of one or two channels. Its length is known from the start; the samples are
// made on a worker thread, and only when somebody can hear them.
class AudioClip : public Asset {
 public:
  using Maker = std::function<std::vector<int16_t>()>;
  struct Samples {
    int count = 0;  // of each channel
    int channels = 1;
    std::atomic<bool> ready = false;  // from then on the values stay as they are
    std::vector<int16_t> values;
  };

  ~AudioClip() override;
  void SetSamples(int count, int channels, Maker make);  // make gives count * channels values
  void SetSamples(std::vector<int16_t> values, int channels = 1);

  int SampleCount() const { return _samples->count; }
  double Length() const { return double(SampleCount()) / kAudioRate; }  // seconds
  const std::shared_ptr<Samples>& GetSamples() const { return _samples; }
  void Prepare();  // makes the samples unless that has begun

 private:
  std::shared_ptr<Samples> _samples = std::make_shared<Samples>();
  Maker _make;
};

}  // namespace engine
