#pragma once
#include <cstdint>
#include <vector>

namespace skin {

// A stretch of time on which a sound is drawn from tones and noise. Times are seconds, pitches hertz, pans
// run from -1 (left) to 1 (right).
class SoundSketch {
 public:
  // What rings beyond the end of a loop sounds at its beginning, so that it joins itself.
  explicit SoundSketch(double seconds, bool loops = false);

  void Pluck(double at, double pitch, float loudness, float pan = 0);            // a soft string
  void Bell(double at, double pitch, float loudness, float pan = 0);             // glass, with a long ring
  void Knock(double at, double pitch, float loudness, float pan = 0);            // wood
  void Thump(double at, double pitch, float loudness, double length);            // a falling low tone
  void Pad(double at, double pitch, float loudness, double length);              // swells and fades
  void Noise(double at, double from, double to, float loudness, double length);  // its colour moves
  void Echo(double delay, float share);  // of all that was drawn before, from side to side

  std::vector<int16_t> Samples(float peak);  // both channels; the loudest one reaches peak, of 1

 private:
  struct Tone {
    double from, to;      // pitch
    double attack, ring;  // until it is full; until a third of it is left
    double length;
    float loudness, pan;
    double fade = 0.1;  // the last part of the length
  };
  void Draw(double at, const Tone& tone);
  void Put(size_t sample, float value, float pan);

  size_t _count;
  bool _loops;
  std::vector<float> _left, _right;
};

double Pitch(int key);  // of a piano, 69 is 440 hertz

}  // namespace skin
