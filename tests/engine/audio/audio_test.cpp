/*
 * Mixes clips of constant samples and compares what comes out, number by number. Sources are
 * started, paused and scheduled on the mixer's clock, which moves on with the samples mixed, with
 * the engine's steps, or with an open device. Volumes of source, group, master and listener meet
 * in the mix.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/audio/audio_mixer.hpp"
#include "engine/audio/audio_source.hpp"
#include "engine/object/engine.hpp"
#include "support/step_until.hpp"

using namespace engine;

namespace {

struct Audio : testing::Test {
  // The clip belongs to the engine's assets and the pointer is good as long as they are.
  AudioClip* Constant(int count, int16_t value) {
    auto& clip = engine.Assets().Add<AudioClip>("clip");
    clip.SetSamples(std::vector<int16_t>(size_t(count), value));
    return &clip;
  }
  AudioSource* Source(AudioClip* clip) {
    auto* source = NewSceneObject("source")->Add<AudioSource>();
    source->SetClip(clip);
    return source;
  }
  // What the left loudspeaker gets, in clip units.
  std::vector<int> Hear(int count) {
    // Left and right alternate in the buffer, so sample i of the left is at 2 * i. Hearing also
    // moves the sources on.
    std::vector<float> stereo(size_t(2 * count));
    mixer.Mix(stereo.data(), count);
    std::vector<int> left;
    for (int i = 0; i < count; ++i) left.push_back(int(std::lround(stereo[size_t(2 * i)] * 32768)));
    return left;
  }

  // Must come before the mixer, which is looked up while the fixture is built.
  Engine engine;
  AudioMixer& mixer = AudioMixer::Current();
};

TEST_F(Audio, ScheduledClipsJoinWithoutAGap) {
  auto* first = Source(Constant(441, 1000));
  auto* second = Source(Constant(441, 2000));
  first->PlayAt(0.005);  // 220.5 samples
  second->PlayAt(0.015);
  EXPECT_TRUE(second->IsPlaying());
  // Heard in two blocks, cut inside the first clip, so that start times must hold from one block
  // to the next.
  std::vector<int> heard = Hear(500), rest = Hear(800);
  heard.insert(heard.end(), rest.begin(), rest.end());
  std::vector<int> expected(1300, 0);
  // A clip starts at the first whole sample after its time: 220.5 gives 221, and 661.5 gives 662,
  // which is just where the first clip's 441 samples end.
  std::fill_n(expected.begin() + 221, 441, 1000);
  std::fill_n(expected.begin() + 662, 441, 2000);
  EXPECT_EQ(heard, expected);
  EXPECT_FALSE(second->IsPlaying());
  EXPECT_EQ(second->Position(), 441);
}

TEST_F(Audio, VolumesMultiplyAndGlide) {
  auto* source = Source(Constant(10000, 16000));
  source->SetGroup("MusicVolume");
  source->SetVolume(0.5f);
  mixer.SetListenerVolume(0.5f);
  mixer.SetDecibels("MusicVolume", -6.0206f);
  mixer.SetDecibels("FXVolume", -80);
  source->Play();
  // -6.0206 decibels are a factor of a half: 16000 * 0.5 * 0.5 * 0.5 = 2000. The silenced FXVolume
  // has no part in it.
  EXPECT_EQ(Hear(10).back(), 2000);
  mixer.SetDecibels("Master", -80);
  std::vector<int> gliding = Hear(100);
  EXPECT_EQ(gliding[0], 2000);
  // The new volume is reached in a straight line over the next block, so half of it is left in the
  // middle of 100 samples.
  EXPECT_EQ(gliding[50], 1000);
  EXPECT_EQ(Hear(2), (std::vector<int>{0, 0}));
  EXPECT_EQ(source->Position(), 112) << "silence goes on playing";
}

TEST_F(Audio, WithoutADeviceTheFramesTurnTheClock) {
  auto* source = Source(Constant(kAudioRate, 1));
  engine.Step(0.25f);
  EXPECT_DOUBLE_EQ(mixer.Time(), 0.25);
  source->Play();
  engine.Step(0.5f);
  EXPECT_EQ(source->Position(), kAudioRate / 2);
  source->Pause();
  engine.Step(3);
  EXPECT_FALSE(source->IsPlaying());
  source->Resume();
  // The 3 paused seconds don't count: the clip of one second stands at 0.75 here and ends in the
  // next step.
  engine.Step(0.25f);
  EXPECT_TRUE(source->IsPlaying());
  engine.Step(1);
  EXPECT_FALSE(source->IsPlaying());

  source->SetLoop(true);
  source->Play();
  engine.Step(2.5f);
  // Two and a half rounds of a one-second clip.
  EXPECT_EQ(source->Position(), kAudioRate / 2);
  source->PlayOneShot(source->Clip());
  source->SetEnabled(false);
  source->Play();
  EXPECT_FALSE(source->IsPlaying());
  Hear(1);
  source->SetEnabled(true);
  EXPECT_EQ(Hear(10), std::vector<int>(10, 0)) << "one-shots end with the source too";
}

TEST_F(Audio, ADeviceTurnsTheClockItself) {  // the tests' one swallows what it is given
  auto* source = Source(Constant(kAudioRate / 10, 1));
  ASSERT_TRUE(mixer.OpenDevice());
  source->Play();
  // StepUntil gives real time to the device, which plays the tenth of a second.
  EXPECT_TRUE(StepUntil([&] { return !source->IsPlaying(); }));
  EXPECT_GE(mixer.Time(), 0.1);
}

}  // namespace
