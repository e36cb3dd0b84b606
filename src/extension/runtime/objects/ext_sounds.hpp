#pragma once
#include "engine/audio/audio_source.hpp"

namespace zolvek::extension::runtime::ExtSounds {

// In seconds, as exact as the samples are.
inline double PreciseLength(const engine::AudioSource& audio) {
  return audio.Clip() ? audio.Clip()->Length() : 0;
}
inline double PreciseCurrentTime(const engine::AudioSource& audio) {
  return double(audio.Position()) / engine::kAudioRate;
}

}  // namespace zolvek::extension::runtime::ExtSounds
