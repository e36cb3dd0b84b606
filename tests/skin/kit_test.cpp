#include <gtest/gtest.h>

#include "engine/ui/image.hpp"
#include "skin/blocks/badge.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/controls/field.hpp"
#include "skin/controls/tabs.hpp"
#include "skin/kit/kit_pages.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/tiles/avatar.hpp"
#include "support/finger.hpp"
#include "support/shown_list.hpp"

using namespace engine;
using namespace skin;

namespace {

struct Kit : testing::Test {
  Engine engine;
  ShownList list;
  SceneObject* canvas = engine.DrawOrder().front();

  bool IsSeen(const std::function<void()>& change) {
    engine.Step(0);
    DrawList before = list.Get();
    change();
    engine.Step(0);
    return list.IsTrue() && list.Get() != before;
  }
};

TEST_F(Kit, EveryChangeOfABlockIsDrawn) {
  auto* avatar = Make<Avatar>(canvas, {0, 0, 100, 100});
  auto* badge = Make<Badge>(canvas, {0, 100, 46, 46});
  auto* gauge = Make<Gauge>(canvas, {0, 200, 300, 36});
  auto* ring = Make<TimerRing>(canvas, {0, 300, 172, 172});
  auto* spinner = Make<Spinner>(canvas, {0, 500, 100, 100});
  auto* icon = Make<Icon>(canvas, {0, 600, 100, 100});
  Tabs* tabs = MakeTabs(canvas, {0, 700, 600, 88}, {{"", "Ligue"}, {"", "Amis"}});
  Chip chip = MakeChip(canvas, {0, 800, 200, 72}, {"", "EX"});
  TextField field = MakeTextField(canvas, {0, 900, 500}, {"", "Pseudo"});

  EXPECT_TRUE(IsSeen([&] { avatar->SetPlayer(11); }));
  EXPECT_TRUE(IsSeen([&] { badge->SetCount(3); }));
  EXPECT_TRUE(IsSeen([&] { gauge->SetFillAmount(0.5f); }));
  EXPECT_TRUE(IsSeen([&] { ring->SetFillAmount(0.5f); }));
  EXPECT_TRUE(IsSeen([&] { ring->SetFullTime(24); }));
  EXPECT_TRUE(IsSeen([&] { icon->SetSymbol(symbol::Coin); }));
  EXPECT_TRUE(IsSeen([&] { tabs->Select(1); }));
  EXPECT_TRUE(IsSeen([&] { chip.SetOn(true); }));
  EXPECT_TRUE(IsSeen([&] { field.ShowError({"", "Déjà pris"}); }));
  for (Graphic* block : std::initializer_list<Graphic*>{avatar, badge, gauge, ring, spinner, icon}) {
    EXPECT_TRUE(IsSeen([&] { block->SetGrey(true); })) << typeid(*block).name();
    EXPECT_TRUE(IsSeen([&] { block->SetColor({1, 1, 1, 0.5f}); })) << typeid(*block).name();
  }
}

TEST_F(Kit, ATintReachesWhatIsDrawnAndNothingAfterIt) {
  auto* shape = Surface(canvas, {0, 0, 300, 100}, look::Paper);
  auto* image = Make<Image>(canvas, {0, 200, 100, 100});
  image->SetSprite(sprites::Coin());
  Make<Image>(canvas, {0, 400, 100, 100});
  shape->SetColor({1, 0, 1, 1});
  image->SetColor({1, 0, 1, 1});
  engine.Step(0);

  int tinted[2] = {}, plain = 0;
  for (const Vertex& vertex : list.Get().vertices) {
    bool isLast = &vertex >= &list.Get().vertices.back() - 3;
    EXPECT_EQ(vertex.color.g, isLast ? 255 : 0);
    ++(isLast ? plain : tinted[vertex.position.y > 180]);
  }
  EXPECT_TRUE(tinted[0] && tinted[1] && plain);
}

TEST_F(Kit, TheBackButtonTurnsThroughThePages) {
  RegisterKitPages();
  scenes::Load(KitPages().front());
  for (const std::string& page : KitPages()) {
    engine.Step(0);
    ASSERT_EQ(scenes::Open().size(), 1u);
    EXPECT_TRUE(scenes::IsLoaded(page)) << page;
    EXPECT_EQ(list.Get().runs.size(), 1u) << page << " is more than one draw call";
    Finger().Tap(92, 96);
  }
}

}  // namespace
