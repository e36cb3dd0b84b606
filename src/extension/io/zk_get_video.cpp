/*
 * Plays one video as a routine over several frames, with the background up from before the address
 * is looked up until the routine is over.
 */
#include "extension/io/zk_get_video.hpp"

#include "extension/io/video_player.hpp"

ZKGetVideo::~ZKGetVideo() = default;

engine::Routine ZKGetVideo::LoadVideo() {
  VideoPlayer& player = VideoPlayer::Current();
  player.ShowBackground(true);
  engine::Finally hideBackground([&player] { player.ShowBackground(false); });
  co_await engine::EndOfFrame();
  if (videoURL.empty()) videoURL = player.AddressOf(videoId);
  player.PlayFullScreen(videoURL);
  co_await engine::EndOfFrame();
  co_await engine::EndOfFrame();
}
