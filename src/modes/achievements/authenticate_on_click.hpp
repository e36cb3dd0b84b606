#pragma once
#include "modes/achievements/system_launcher.hpp"

// A tap on its object signs the player in to the phone's achievements.
class AuthenticateOnClick : public engine::Component {
 public:
  engine::Ref<zolvek::system::SystemLauncherWrapper> _launcher;  // set in the scene

  void OnFirstFrame() override {
    _socialAchievement = _launcher->RetrieveSystem<zolvek::system::social::ISocialAchievement>();
  }
  void OnClick(const engine::PointerEvent&) override { _socialAchievement->Authenticate(); }

 private:
  engine::Ref<zolvek::system::social::ISocialAchievement> _socialAchievement;
};
