#include "skin/sound/sounds.hpp"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/audio/audio_clip.hpp"
#include "engine/object/engine.hpp"
#include "support/step_until.hpp"

namespace {

TEST(Sounds, AreHeardAndEndSoftly) {
  engine::Engine engine;
  constexpr int kCount = int(skin::Sound::MenuMusic);  // the music takes too long here
  for (int sound = 0; sound < kCount; ++sound) skin::SoundClip(skin::Sound(sound)).Prepare();
  ASSERT_TRUE(StepUntil([&] { return !engine.WaitsForOutside(); }, 30));
  for (int sound = 0; sound < kCount; ++sound) {
    engine::AudioClip& clip = skin::SoundClip(skin::Sound(sound));
    SCOPED_TRACE(clip.Name());
    const auto& values = clip.GetSamples()->values;
    EXPECT_GT(*std::max_element(values.begin(), values.end()), 5000);
    EXPECT_LT(std::abs(values.back()), 50);
  }
}

}  // namespace
