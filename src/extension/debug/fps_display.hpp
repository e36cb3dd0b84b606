#pragma once
#include <string>

#include "engine/ui/immediate.hpp"
#include "extension/time/frequency_cool_down.hpp"

namespace zolvek::time {

// Frames a second and milliseconds a frame, in the top left corner: "60 fps (17)".
class FPSDisplay : public engine::ImmediatePanel {
 public:
  const std::string& Text() const { return _fpsDisplay; }

  void OnCreate() override;
  void OnUpdate() override;
  void OnGui(engine::ImmediateGui& gui) override;

 private:
  FrequencyCoolDown _untilChange;
  float _deltaTime = 0;  // smoothed
  std::string _fpsDisplay;
};

}  // namespace zolvek::time
