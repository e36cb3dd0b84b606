/*
 * Checks that both kinds of singleton only look up what already exists, as a component in the
 * scene or as an asset, and give null when there is nothing. The tests add, hide, destroy and quit
 * in turn and ask again after each change.
 */
#include "extension/utils/singletons.hpp"
#include "support/log_recorder.hpp"

namespace {

struct Catalogue : zolvek::utils::SingletonMono<Catalogue> {};
struct Settings : zolvek::utils::AScriptableObjectSingleton<Settings> {
  std::string AssetDefaultPath() const override { return "settings"; }
};

TEST(Singletons, AreFoundAndNeverMade) {
  LogRecorder log;
  engine::Engine engine;
  EXPECT_EQ(Catalogue::Instance(), nullptr);
  EXPECT_EQ(Settings::Instance(), nullptr);
  Settings& settings = engine.Assets().Add<Settings>("settings");
  EXPECT_EQ(Settings::Instance(), &settings);

  engine::SceneObject *first = engine::NewSceneObject("first"), *second = engine::NewSceneObject("second");
  auto* catalogue = first->Add<Catalogue>();
  first->SetActive(false);
  // A component on an inactive object is not found.
  EXPECT_EQ(Catalogue::Instance(), nullptr);
  first->SetActive(true);
  auto* other = second->Add<Catalogue>();
  EXPECT_EQ(Catalogue::Instance(), catalogue);
  EXPECT_EQ(Catalogue::Instance(), catalogue);
  // With two candidates the one found first is kept, and the warning comes once although the
  // instance was asked for twice.
  EXPECT_EQ(log.Count("W [Singleton] Something went really wrong  - there should never"), 1);

  engine::Destroy(first);
  engine.Step(0.016f);
  EXPECT_EQ(Catalogue::Instance(), other);
  engine.Quit();
  EXPECT_EQ(Catalogue::Instance(), nullptr);
}

TEST(Singletons, LastThroughTheFrameInWhichThePlayerQuits) {
  engine::Engine engine;
  auto* catalogue = engine::NewSceneObject("catalogue")->Add<Catalogue>();
  int framesDrawn = 0;
  engine._draw = [&] {
    EXPECT_EQ(Catalogue::Instance(), catalogue);
    ++framesDrawn;
  };
  // Quitting in the middle of a step still lets that step draw, with the singleton in reach; the
  // next step draws nothing, so the count stays at 1.
  engine.Post([&] { engine.Quit(); });
  engine.Step(0.016f);
  EXPECT_TRUE(engine.IsQuitting());
  engine.Step(0.016f);
  EXPECT_EQ(framesDrawn, 1);
}

}  // namespace
