#include "skin/sound/sound_sketch.hpp"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

#include "engine/audio/audio_clip.hpp"

namespace skin {

static constexpr double kRate = engine::kAudioRate;
static constexpr double kTurn = 2 * std::numbers::pi / kRate;

double Pitch(int key) {
  return 440 * std::exp2((key - 69) / 12.0);
}

SoundSketch::SoundSketch(double seconds, bool loops)
    : _count(size_t(std::llround(seconds * kRate))), _loops(loops), _left(_count), _right(_count) {}

void SoundSketch::Put(size_t sample, float value, float pan) {
  if (sample >= _count) {
    if (!_loops) return;
    sample %= _count;
  }
  _left[sample] += value * (1 - pan);
  _right[sample] += value * (1 + pan);
}

// A pointer that turns with the pitch and shrinks as the tone rings out.
void SoundSketch::Draw(double at, const Tone& tone) {
  constexpr int kStep = 64;  // samples between two looks at the pitch
  size_t first = size_t(at * kRate);
  int count = int(tone.length * kRate);
  double shrink = std::exp(-1 / (tone.ring * kRate));
  std::complex<float> pointer(tone.loudness, 0), turn;
  float rise = float(1 / (tone.attack * kRate)), fall = float(1 / (tone.fade * count));
  for (int i = 0; i < count; ++i) {
    if (i % kStep == 0)
      turn = std::polar(shrink, kTurn * tone.from * std::pow(tone.to / tone.from, double(i) / count));
    pointer = {pointer.real() * turn.real() - pointer.imag() * turn.imag(),
               pointer.real() * turn.imag() + pointer.imag() * turn.real()};
    float shape = std::min({1.f, float(i) * rise, float(count - i) * fall});
    Put(first + size_t(i), pointer.imag() * shape * shape * (3 - 2 * shape), tone.pan);
  }
}

void SoundSketch::Pluck(double at, double pitch, float loudness, float pan) {
  static constexpr float kOvertones[] = {1, 0.35f, 0.12f, 0.05f};
  for (int i = 0; i < 4; ++i) {
    double overtone = pitch * (i + 1), ring = 0.7 / (i + 1);
    Draw(at, {overtone, overtone, 0.006, ring, ring * 5, loudness * kOvertones[i], pan});
  }
}

void SoundSketch::Bell(double at, double pitch, float loudness, float pan) {
  static constexpr double kOvertones[] = {1, 2.76, 5.4};
  for (int i = 0; i < 3; ++i) {
    double overtone = pitch * kOvertones[i], ring = 0.5 / (1 + i * i);
    Draw(at, {overtone, overtone, 0.002, ring, ring * 5, loudness / float(1 + 2 * i), pan});
  }
}

void SoundSketch::Knock(double at, double pitch, float loudness, float pan) {
  static constexpr double kOvertones[] = {1, 2.3, 4.1};
  for (int i = 0; i < 3; ++i)
    Draw(at, {pitch * kOvertones[i], pitch * kOvertones[i], 0.0008, 0.018 / (1 + i), 0.12,
              loudness / float(1 + i), pan});
}

void SoundSketch::Thump(double at, double pitch, float loudness, double length) {
  Draw(at, {pitch * 2.2, pitch * 0.8, 0.003, length / 3, length, loudness, 0});
}

void SoundSketch::Pad(double at, double pitch, float loudness, double length) {
  for (float side : {-0.6f, 0.6f}) {
    double own = pitch * (1 + side * 0.0018);  // two that are slightly apart sound like many
    Draw(at, {own, own, length * 0.35, length, length, loudness, side, 0.45});
    Draw(at, {own * 2, own * 2, length * 0.45, length / 2, length, loudness * 0.15f, -side, 0.45});
  }
}

void SoundSketch::Noise(double at, double from, double to, float loudness, double length) {
  uint32_t dice = 0x2545f491;
  float low = 0, band = 0;
  int count = int(length * kRate);
  for (int i = 0; i < count; ++i) {
    float part = float(i) / float(count);
    dice = dice * 1664525 + 1013904223;
    float width = 2 * std::sin(float(kTurn / 2 * from * std::pow(to / from, part)));
    low += width * band;
    band += width * (float(int32_t(dice)) / 2147483648.f - low - 0.7f * band);
    Put(size_t(at * kRate) + size_t(i), band * loudness * std::min(1.f, part * 20) * (1 - part) * (1 - part),
        0);
  }
}

void SoundSketch::Echo(double delay, float share) {
  size_t distance = size_t(delay * kRate);
  std::vector<float> left = _left, right = _right;
  float loudness = share;
  for (size_t away = distance; loudness > 0.03f && (_loops || away < _count); away += distance) {
    std::swap(left, right);
    for (size_t i = 0; i < _count && (_loops || i + away < _count); ++i) {
      _left[(i + away) % _count] += left[i] * loudness;
      _right[(i + away) % _count] += right[i] * loudness;
    }
    loudness *= share;
  }
}

std::vector<int16_t> SoundSketch::Samples(float peak) {
  size_t fade = _loops ? 0 : std::min(_count, size_t(0.06 * kRate));  // nothing is cut off hard
  for (size_t i = 0; i < fade; ++i) {
    _left[_count - 1 - i] *= float(i) / float(fade);
    _right[_count - 1 - i] *= float(i) / float(fade);
  }
  float loudest = 1e-6f;
  for (size_t i = 0; i < _count; ++i) loudest = std::max({loudest, std::abs(_left[i]), std::abs(_right[i])});
  float scale = peak * 32767 / loudest;
  std::vector<int16_t> samples;
  samples.reserve(2 * _count);
  for (size_t i = 0; i < _count; ++i) {
    samples.push_back(int16_t(_left[i] * scale));
    samples.push_back(int16_t(_right[i] * scale));
  }
  return samples;
}

}  // namespace skin
