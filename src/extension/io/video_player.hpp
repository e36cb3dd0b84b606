#pragma once
#include <string>

// Finds hosted videos and plays them over the whole screen. This one takes an identifier for the address
// itself and only logs what it plays; a platform that can do more puts its own in its place.
struct VideoPlayer {
  virtual ~VideoPlayer();
  virtual void ShowBackground(bool /*show*/) {}
  virtual std::string AddressOf(const std::string& videoId) { return videoId; }
  virtual void PlayFullScreen(const std::string& address);  // on black, with all controls

  static VideoPlayer& Current();
  static void Use(VideoPlayer* player);  // null: this one again
};
