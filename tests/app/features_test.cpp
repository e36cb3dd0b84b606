#include "app/features.hpp"

#include "engine/object/engine.hpp"
#include "support/log_recorder.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/registration.hpp"

namespace {

TEST(Client, StartsAndReachesItsFirstContext) {
  LogRecorder log;
  engine::Engine engine;
  zolvek::app::RegisterFeatures();
  zolvek::app::StartClient();
  for (int i = 0; i < 20; ++i) engine.Step(0.016f);
  auto switcher = zolvek::system::Get<zolvek::system::scene::ISceneSwitcherSystem>();
  EXPECT_EQ(switcher->GetCurrentContextScenes(), &zolvek::system::scene::BootContext());
  EXPECT_EQ(log.Count("E "), 0);
}

}  // namespace
