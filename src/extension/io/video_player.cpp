/*
 * Holds the one player in use for the whole program: a borrowed replacement, or the built-in one
 * while none is set.
 */
#include "extension/io/video_player.hpp"

#include "engine/base/log.hpp"

static VideoPlayer* used = nullptr;

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::PlayFullScreen(const std::string& address) {
  engine::LogInfo("play " + address);
}

VideoPlayer& VideoPlayer::Current() {
  static VideoPlayer ours;
  return used ? *used : ours;
}

void VideoPlayer::Use(VideoPlayer* player) {
  used = player;
}
