#pragma once
#include "engine/names.hpp"
#include "modes/achievements/system_launcher.hpp"

// Counts clicks in a statistic, and shows the count.
struct StatisticIncrementor : engine::Component {
  // Set in the scene.
  engine::Ref<zolvek::system::statistic::StatisticConfiguration> _statisticToIncrement;
  engine::Ref<zolvek::system::SystemLauncherWrapper> _launcher;
  engine::Ref<engine::Text> _textPrintingNumberOfTouch;

  void OnClick(const engine::PointerEvent&) override;
  void OnUpdate() override;
};

// Shows how far an achievement has come.
struct AchievementProgressGetter : engine::Component {
  // Set in the scene.
  engine::Ref<zolvek::system::achievement::AchievementConfiguration> _achievement;
  engine::Ref<zolvek::system::SystemLauncherWrapper> _launcher;
  engine::Ref<engine::Text> _textPrintingNumberOfTouch;

  void OnUpdate() override;
};

// Opens the phone's own screen of achievements.
struct AchievementsShowerOnClick : engine::Component {
  engine::Ref<zolvek::system::SystemLauncherWrapper> _launcher;  // set in the scene

  void OnClick(const engine::PointerEvent&) override;
};
