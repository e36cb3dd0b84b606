/*
 * Checks the sound managers that play the audio sources of a scene: stored volume, limits on
 * repeated plays, and music that fades over. The fixture makes two silent sources of one second
 * under a common object. Tests call a manager by the name of a source, step the engine, and read
 * position and volume from the source itself. The last test uses a stand-alone animator.
 */
#include "system/sounds/scene_sounds.hpp"

#include <gtest/gtest.h>

#include "engine/audio/audio_mixer.hpp"
#include "engine/object/scene.hpp"
#include "engine/storage/preferences.hpp"
#include "support/log_recorder.hpp"
#include "system/sounds/sound_manager.hpp"
#include "system/sounds/zk_sound_manager.hpp"

using namespace engine;

namespace {

struct SceneSounds : testing::Test {
  AudioSource* AddSource(const std::string& name) {
    auto& clip = engine.Assets().Add<AudioClip>(name);
    clip.SetSamples(kAudioRate, 1, nullptr);
    auto* source = sounds->AddChild(name)->Add<AudioSource>();
    source->SetClip(&clip);
    return source;
  }

  // Members are made in this order, and AddSource() needs both the engine and sounds, so the
  // sources must stay last.
  Engine engine;
  SceneObject* sounds = NewSceneObject("Sounds");
  AudioSource *a = AddSource("a"), *b = AddSource("b");
};

TEST_F(SceneSounds, AStoredVolumeIsAppliedAndShown) {
  preferences::Set("volume", 0.f);
  // No frame runs before the checks, so the volume is applied while the component is added. The
  // two objects must therefore be set in this function and not afterwards.
  auto* manager = NewSceneObject("manager")->AddWith<SoundManager>([](SoundManager& made) {
    made.buttonON = NewSceneObject("on");
    made.buttonOFF = NewSceneObject("off");
  });
  EXPECT_EQ(AudioMixer::Current().ListenerVolume(), 0);
  EXPECT_FALSE(manager->buttonON->IsActive());
  EXPECT_TRUE(manager->buttonOFF->IsActive());
  SoundManager::Play(7);
  SoundManager::Play("unknown");
}

TEST_F(SceneSounds, CountedPlaysEndWithTheirClip) {
  LogRecorder log;
  auto* manager = NewSceneObject("manager")->Add<ZKSoundManager>();
  // The short step moves a playing source away from 0, so a position of 0 after Play() means that
  // the play was accepted.
  auto startsAgain = [&](AudioSource* source) {
    engine.Step(0.01f);
    manager->Play(source->Owner()->Name());
    return source->Position() == 0;
  };
  for (int i = 0; i < 6; ++i) EXPECT_TRUE(startsAgain(a)) << i;
  EXPECT_FALSE(startsAgain(a));
  // Six plays are the limit for one sound. Four of b bring the total to ten, so its fifth is
  // refused although b alone is below six.
  for (int i = 0; i < 4; ++i) EXPECT_TRUE(startsAgain(b)) << i;
  EXPECT_FALSE(startsAgain(b)) << "ten of all kinds";
  engine.Step(1.1f);
  EXPECT_TRUE(startsAgain(a));
  manager->Play("c");
  manager->Stop("c");
  EXPECT_TRUE(log.Has("W ZKSoundManager Play - sound not exist in scene  : c"));
  EXPECT_TRUE(log.Has("E ZKSoundManager Play - sound not exist in scene  : c"));
}

TEST_F(SceneSounds, OneMusicFadesIntoTheNext) {
  auto* manager = NewSceneObject("manager")->Add<ZKSoundManager>();
  a->SetLoop(true);
  b->SetLoop(true);
  b->SetVolume(0.5f);
  bool ended = false;
  manager->PlayMusic("a");
  manager->PlayMusic("b", 2, {manager, [&ended] { ended = true; }});
  engine.Step(1);
  // Halfway through the two-second fade a is at half volume. b must end at its own 0.5, not at 1.
  EXPECT_NEAR(a->Volume(), 0.5f, 0.01f);
  EXPECT_TRUE(b->IsPlaying());
  EXPECT_FALSE(ended);
  engine.Step(1.1f);
  EXPECT_FALSE(a->IsPlaying());
  EXPECT_EQ(a->Volume(), 0);
  EXPECT_EQ(b->Volume(), 0.5f);
  EXPECT_TRUE(ended);

  auto* second = NewSceneObject("second")->Add<ZKSoundManager>();
  engine.Step(0.1f);
  EXPECT_EQ(ZKSoundManager::instance(), manager);
  EXPECT_EQ(scenes::Find("second"), nullptr);
  (void)second;
}

struct Animator : IAnimator {
  PlayRandom state;
  std::vector<float> starts;
  void Enter() { state.OnStateEnter(*this, 1, 0); }
  // Enters the state again, as playing it does, which would never end if the state answered every
  // entry with another Play(). Two entries from outside must give two starts.
  void Play(int, int, float normalizedTime) override {
    starts.push_back(normalizedTime);
    Enter();
  }
};

TEST(PlayRandomTest, StartsOnceSomewhereInTheMiddle) {
  Animator animator;
  animator.Enter();
  animator.Enter();
  EXPECT_EQ(animator.starts.size(), 2u);
}

}  // namespace
