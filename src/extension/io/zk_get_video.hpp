#pragma once
#include "engine/object/component.hpp"

// Plays a hosted video, for instance when a button is clicked.
class ZKGetVideo : public engine::Component {
 public:
  // Set in the scene, one of them.
  std::string videoId;
  std::string videoURL;  // found at the first play when it is empty

  ~ZKGetVideo() override;
  void PlayVideo() { StartRoutine(LoadVideo()); }

 private:
  engine::Routine LoadVideo();
};
