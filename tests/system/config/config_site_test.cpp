/*
 * Checks how version texts become integers, which version and device name belong to each platform,
 * and when the version overlay appears. The platform test swaps in a pretend phone for each case,
 * while the overlay test launches a World with the login context and then adds the profile by
 * hand.
 */
#include "system/config/config_site.hpp"

#include <gtest/gtest.h>

#include "engine/platform/platform.hpp"
#include "support/world.hpp"
#include "system/config/application_identification.hpp"
#include "system/config/device_utils.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/config/version_overlay.hpp"

namespace {

struct Phone : engine::Platform {
  // Becomes the current platform as soon as it is made, so it must outlive the questions asked in
  // its case.
  explicit Phone(engine::RunningPlatform running) : running(running) { Use(this); }
  engine::RunningPlatform Running() const override { return running; }
  engine::RunningPlatform running;
};

TEST(ConfigSite, VersionsAreNumbersInThousands) {
  // Each further part multiplies what came before by 1000: "3.0.10" gives (3 * 1000 + 0) * 1000 +
  // 10. Missing parts aren't filled up, so "2.10" is 2010, less than "1.0.0", and the unreadable
  // part of "1.x" counts as 0.
  for (auto [text, number] : {std::pair{"1.0.0", 1000000},
                              {"0.0.17", 17},
                              {"7", 7},
                              {"3.0.10", 3000010},
                              {"2.10", 2010},
                              {"1.x", 1000}})
    EXPECT_EQ(ConfigSite::getIntegerVersion(text), number) << text;
}

TEST(ConfigSite, EachPlatformHasItsVersionAndItsName) {
  using enum engine::RunningPlatform;
  // The three versions differ, so a mixed-up platform shows. The editor takes the dev version but
  // the Android device name, and platforms without a version of their own get "0".
  ConfigSite site{.devVersionID = "0.0.3", .androidProdVersion = "1.0.1", .iosProdVersion = "2.0.0"};
  struct Case {
    engine::RunningPlatform platform;
    const char* version;
    int number;
    const char* device;
  } cases[] = {{Android, "1.0.1", 1000001, "ANDROID_DEVICE"},
               {Iphone, "2.0.0", 2000000, "IOS_DEVICE"},
               {LinuxEditor, "0.0.3", 3, "ANDROID_DEVICE"},
               {LinuxPlayer, "0", 0, "COMPUTER_LINUX_DEVICE"},
               {WebGL, "0", 0, "WebGL"}};
  for (const Case& c : cases) {
    Phone phone(c.platform);
    EXPECT_EQ(site.GetApplicationVersionString(), c.version);
    EXPECT_EQ(site.GetApplicationVersion(), c.number) << c.version;
    EXPECT_EQ(AshvarKradel::DeviceUtils::ComputeDeviceType(), c.device);
  }
}

TEST(VersionOverlay, ShowsTheVersionOnceTheProfileIsThere) {
  World world;
  zolvek::version::RegisterVersion(world.Registration());
  world.Launch(zolvek::system::scene::LoginContext());
  world.Run();
  auto overlays = engine::scenes::FindAll<zolvek::ui::version::overlay::VersionOverlayController>();
  ASSERT_EQ(overlays.size(), 1u);
  // The overlay exists by now but stays hidden, as there is no profile yet.
  EXPECT_FALSE(overlays[0]->_canvas->IsActive());
  engine::NewSceneObject("profile")->Add<GameProfileSetup>()->OnInitialize();
  // One frame is enough for the overlay to notice the profile.
  world.Run(1);
  EXPECT_TRUE(overlays[0]->_canvas->IsActive());
  EXPECT_EQ(overlays[0]->_versionText->GetText(), "1.0.0");

  auto* label = engine::NewSceneObject("label")->Add<engine::Text>();
  // The label is handed over while the displayer is being added. No frame runs before the check,
  // so the text must be written by the time AddWith returns.
  label->Owner()->AddWith<zolvek::version::BundleVersionDisplayer>(
      [label](auto& displayer) { displayer._text = label; });
  EXPECT_EQ(label->GetText(), "1000000");
}

}  // namespace
