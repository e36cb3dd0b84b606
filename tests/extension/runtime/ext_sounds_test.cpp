/*
 * Checks that the precise length is 0 for a source without a clip, and exactly 1.0 for 44100
 * samples at 44100 per second.
 */
#include "extension/runtime/objects/ext_sounds.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"

using namespace engine;

TEST(ExtSounds, LengthsAreExact) {
  Engine engine;
  AudioClip clip;
  clip.SetSamples(44100, 1, [] { return std::vector<int16_t>(44100); });
  auto* source = NewSceneObject("source")->Add<AudioSource>();
  EXPECT_EQ(zolvek::extension::runtime::ExtSounds::PreciseLength(*source), 0);
  source->SetClip(&clip);
  EXPECT_EQ(zolvek::extension::runtime::ExtSounds::PreciseLength(*source), 1.0);
}
