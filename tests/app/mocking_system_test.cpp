#include "app/mocks/mocking_system.hpp"

#include "app/mocks/service_mocks.hpp"
#include "support/world.hpp"

using namespace AshvarKradel;

namespace {

TEST(ASceneOnItsOwn, GetsTheSampleCardAndIsShown) {
  LogRecorder log;
  std::vector<std::string> trace;
  engine::Engine engine;
  auto& scene = zolvek::system::scene::SceneAt("alone");
  zolvek::system::scene::Registration::Current().Scene(scene, [&](auto& builder) {
    builder.Add("mocks")->template Add<MockingSystem>()->_sceneToDisplayOnStart = &scene;
    auto* root = builder.Add("screen");
    auto* screen = root->template Add<TracedScreen>();
    screen->_trace = &trace;
    screen->_scene = &scene;
    screen->_baseCanvas = root->template Add<zolvek::ui::BaseCanvas>();
    screen->_baseCanvas->_canvasSceneObject = root->AddChild("canvas");
    root->template Add<zolvek::ui::StandaloneControllerInitializer>()->_controller = screen;
  });
  engine::scenes::Load("alone");
  for (int i = 0; i < 10; ++i) engine.Step(0.016f);

  auto cards = zolvek::system::Get<Contents::ICardService>();
  auto texts = zolvek::system::Get<Texts::ITextService>();
  const Card& bob = cards->Cards().at(1);
  EXPECT_EQ(texts->GetText(bob.IDName, ""), "Bob");
  auto& skill = cards->CardCapacityScripts().at(bob.Capacities[0]->EffectId);
  EXPECT_EQ(texts->GetText(skill.DescriptionId, ""), "Amazing effect description");
  EXPECT_EQ(zolvek::system::Get<Texts::IClientTextService>()->GetClientText("", "{0} {1}", {"a", {}}),
            "a NULL");
  EXPECT_THROW(cards->GetUnlockableCards(), std::logic_error);
  EXPECT_EQ(std::count(trace.begin(), trace.end(), "alone opens"), 2);  // by itself, and when it is asked to
  EXPECT_EQ(log.Count("E "), 0) << testing::PrintToString(log.Lines());
}

TEST(ASceneOnItsOwn, NeedsNoMocksInTheWholeClient) {
  World world;
  auto& page =
      world.Scene("page", [](engine::SceneBuilder& scene) { scene.Add("mocks")->Add<MockingSystem>(); });
  world.Launch(world.Context("first", {{&page}}));
  world.Run();
  EXPECT_EQ(engine::scenes::Find("mocks"), nullptr);
  EXPECT_EQ(engine::scenes::Find("Dependency Injector"), nullptr);
}

}  // namespace
