#include <gtest/gtest.h>

#include <algorithm>

#include "app/features.hpp"
#include "engine/object/engine.hpp"
#include "system/scene/context_scenes.hpp"

TEST(DrawingOrder, EverySceneOfEveryContextHasOnePlace) {
  engine::Engine engine;
  zolvek::app::RegisterFeatures();
  for (auto* context : zolvek::system::scene::ContextScenesReferencer::Instance()->AllContextScenes())
    for (const std::string& path : context->GetAllScenesPath())
      EXPECT_EQ(std::ranges::count(engine::scenes::DrawingOrder(), path), 1) << path;
}

TEST(DrawingOrder, ItDoesNotDependOnWhenASceneWasLoaded) {
  engine::Engine engine;
  engine::scenes::SetDrawingOrder({"page", "popup"});
  for (const char* path : {"unnamed", "popup", "page"}) {
    engine::scenes::Register(path, [](engine::SceneBuilder&) {});
    engine::scenes::Load(path);
  }
  for (int frame = 0; frame < 5; ++frame) engine.Step(0.02f);
  std::string order;
  for (engine::SceneObject* root : engine.DrawOrder()) order += root->Name() + " ";
  EXPECT_TRUE(order.starts_with("page popup unnamed ")) << order;
}
