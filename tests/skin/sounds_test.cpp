#include "skin/sounds.hpp"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/audio/audio_clip.hpp"
#include "engine/object/engine.hpp"
#include "support/step_until.hpp"

namespace {

TEST(Sounds, AreHeardAndEndSoftly) {
  engine::Engine engine;
  for (int sound = 0; sound < int(skin::Sound::MenuMusic); ++sound) {
    engine::AudioClip& clip = skin::SoundClip(skin::Sound(sound));
    SCOPED_TRACE(clip.Name());
    clip.Prepare();
    ASSERT_TRUE(StepUntil([&] { return clip.GetSamples()->ready.load(); }));
    const auto& values = clip.GetSamples()->values;
    EXPECT_GT(*std::max_element(values.begin(), values.end()), 5000);
    EXPECT_LT(std::abs(values.back()), 50);
  }
}

}  // namespace
