#include <set>

#include "app/samples/context_names_sample.hpp"
#include "app/samples/health_samples.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "support/world.hpp"

using namespace zolvek::sample;

namespace {

engine::SceneObject* BuildDie(engine::SceneObject* parent) {
  return parent->AddChild("die");
}

TEST(Samples, ShowWhatTheyAreSamplesOf) {
  World world;
  SAMPLE_DamagePlayer* player = nullptr;
  SAMPLE_CurrentHealthUIModifier* health = nullptr;
  SAMPLE_FullHealthUIModifier* full = nullptr;
  SAMPLE_CurrentContextNamesRetriever* names = nullptr;
  auto& dice =
      world.engine.Assets().Add<zolvek::utils::PoolDescriptor>("dice", [](auto& d) { d.Prefab = BuildDie; });
  auto& page = world.Scene("fight", [&](engine::SceneBuilder& scene) {
    auto* root = scene.Add("samples");
    auto* pool = root->Add<zolvek::utils::PoolReferencer>();
    pool->_poolsInfo = {&dice};
    pool->_shouldBuildOnAwake = true;
    auto* preparer = root->Add<zolvek::system::scene::ScenePreparer>();
    health = root->Add<SAMPLE_CurrentHealthUIModifier>();
    health->_healthBar = engine::Make<engine::Image>(root);
    health->_healthBarEmpty = engine::Make<engine::Image>(root);
    health->_healthLeft = engine::Make<engine::Text>(root);
    full = root->Add<SAMPLE_FullHealthUIModifier>();
    full->_fullHealthCanvas = root->AddChild("full");
    names = root->Add<SAMPLE_CurrentContextNamesRetriever>();
    names->_contextScenesNameText = engine::Make<engine::Text>(root);
    names->_typedScenesNameListText = engine::Make<engine::Text>(root);
    player = root->Add<SAMPLE_DamagePlayer>();
    player->_preparer = preparer;
    player->_poolReferencer = pool;
    player->_dicePool = &dice;
    player->_sceneToShowOrHide = &zolvek::system::scene::SceneAt("fight");
  });
  world.Launch(world.Context("arena", {{&page}}));
  world.Run();
  EXPECT_EQ(names->_contextScenesNameText->GetText(), "arena");
  EXPECT_EQ(names->_typedScenesNameListText->GetText(), "fight\n");
  EXPECT_EQ(health->_healthLeft->GetText(), "350/350");

  player->TakeDamage();
  EXPECT_EQ(health->_healthLeft->GetText(), "335/350");
  EXPECT_NEAR(health->_healthBarEmpty->FillAmount(), 15 / 350.f, 1e-5);
  EXPECT_FALSE(full->_fullHealthCanvas->IsActive());
  player->SendShowEvent();
  EXPECT_TRUE(full->_fullHealthCanvas->IsActive());
  player->SendHideEvent();
  EXPECT_FALSE(full->_fullHealthCanvas->IsActive());

  auto places = [&] {
    std::set<float> found;
    for (auto* child : player->Owner()->Children())
      if (child->Name() == "die" && child->IsActive()) found.insert(child->Position().x);
    return found;
  };
  for (int i = 0; i < 2; ++i) player->PlaceRandomDiceOnScreen();
  EXPECT_EQ(places(), (std::set<float>{150, 300}));
  player->FreeDice();
  EXPECT_TRUE(places().empty());
}

}  // namespace
