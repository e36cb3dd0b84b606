#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "extension/io/video_player.hpp"
#include "extension/io/zk_get_video.hpp"

namespace {

struct Cinema : VideoPlayer {
  std::string seen;
  void ShowBackground(bool show) override { seen += show ? "[" : "]"; }
  std::string AddressOf(const std::string& videoId) override {
    seen += "?";
    return "address of " + videoId;
  }
  void PlayFullScreen(const std::string& address) override { seen += address; }
};

TEST(ZKGetVideo, AsksForTheAddressOnce) {
  engine::Engine engine;
  Cinema cinema;
  VideoPlayer::Use(&cinema);
  auto* video = engine::NewSceneObject("video")->Add<ZKGetVideo>();
  video->videoId = "7";
  for (int play = 0; play < 2; ++play) {
    video->PlayVideo();
    // Playing is spread over several frames, so each round gets engine steps to finish.
    for (int frame = 0; frame < 4; ++frame) engine.Step(0.1f);
  }
  // The question mark appears in the first round only: the second one reuses the address.
  EXPECT_EQ(cinema.seen, "[?address of 7][address of 7]");
  // The player is a local object and must not stay registered after the test.
  VideoPlayer::Use(nullptr);
}

}  // namespace
