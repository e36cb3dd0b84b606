#include <gtest/gtest.h>

#include "engine/layout/fitters.hpp"
#include "engine/layout/layout_group.hpp"
#include "support/finger.hpp"

using namespace engine;

namespace {

struct Layouts : testing::Test {
  Engine engine;
  SceneObject* canvas = engine.DrawOrder().front();
};

TEST_F(Layouts, PlacesHoldOnToTheirEdges) {
  struct Case {
    Place place;
    Rect usual, taller;
  } cases[] = {
      {{}, {0, 0, 1080, 1920}, {0, 0, 1080, 2400}},
      {{32, 50, -32, 100}, {32, 50, 1016, 100}, {32, 50, 1016, 100}},
      {{32, 1700, 400, 100, Bottom}, {32, 1700, 400, 100}, {32, 2180, 400, 100}},
      {{880, 760, 168, 400, Right | Middle}, {880, 760, 168, 400}, {880, 1000, 168, 400}},
      {{0, 184, 0, -168}, {0, 184, 1080, 1568}, {0, 184, 1080, 2048}},
  };
  for (const Case& c : cases) {
    SceneObject* object = Group(canvas, c.place);
    EXPECT_EQ(PlaceOf(object), c.usual);
    engine.SetCanvasSize({1080, 2400});
    EXPECT_EQ(PlaceOf(object), c.taller);
    EXPECT_EQ(PlaceOf(Group(canvas, c.place)), c.taller) << "built in the taller window";
    engine.SetCanvasSize({1080, 1920});
  }
}

TEST_F(Layouts, AColumnStacksItsActiveChildrenAndGrowsWithThem) {
  auto* column = Make<VerticalLayout>(canvas, {100, 200, 500, 10});
  column->SetPadding({20, 10, 30, 40});
  column->SetSpacing(5);
  Add<ContentSizeFitter>(column);
  SceneObject* wide = Group(column, {0, 0, 0, 100});
  SceneObject* hidden = Group(column, {0, 0, 0, 100});
  SceneObject* narrow = Group(column, {0, 0, 80, 60});
  hidden->SetActive(false);
  engine.Step(0);
  EXPECT_EQ(PlaceOf(column->Owner()), (Rect{100, 200, 500, 10 + 100 + 5 + 60 + 40}));
  EXPECT_EQ(PlaceOf(wide), (Rect{120, 210, 450, 100})) << "what fills the width goes on doing so";
  EXPECT_EQ(PlaceOf(narrow), (Rect{120, 315, 80, 60}));

  hidden->SetActive(true);
  engine.Step(0);
  EXPECT_EQ(PlaceOf(narrow), (Rect{120, 420, 80, 60}));
  uint64_t changes = engine.Changes();
  engine.Step(0);
  EXPECT_EQ(engine.Changes(), changes) << "a layout at rest changes nothing";
}

TEST_F(Layouts, ARowAligns) {
  auto* row = Make<HorizontalLayout>(canvas, {0, 0, 600, 100});
  row->SetSpacing(20);
  row->SetAlignment({1, 0.5f});
  SceneObject* icon = Group(row, {0, 0, 80, 40});
  SceneObject* label = Group(row, {0, 0, 200, 60});
  engine.Step(0);
  EXPECT_EQ(PlaceOf(icon), (Rect{300, 30, 80, 40}));
  EXPECT_EQ(PlaceOf(label), (Rect{400, 20, 200, 60}));

  Add<LayoutElement>(label)->SetWidth(100);
  engine.Step(0);
  EXPECT_EQ(PlaceOf(icon), (Rect{400, 30, 80, 40}));
  EXPECT_EQ(PlaceOf(label), (Rect{500, 20, 100, 60}));
}

TEST_F(Layouts, AGridBreaksItsRows) {
  auto* grid = Make<GridLayout>(canvas, {0, 0, 350, 1});
  grid->SetCell({100, 50});
  grid->SetSpacing(25);
  Add<ContentSizeFitter>(grid);
  std::vector<SceneObject*> cells;
  for (int i = 0; i < 4; ++i) cells.push_back(Group(grid));
  engine.Step(0);
  EXPECT_EQ(PlaceOf(cells[2]), (Rect{250, 0, 100, 50}));
  EXPECT_EQ(PlaceOf(cells[3]), (Rect{0, 75, 100, 50}));
  EXPECT_EQ(grid->Owner()->Size().y, 125);
}

TEST_F(Layouts, APictureCoversItsParentAndKeepsItsProportions) {
  SceneObject* frame = Group(canvas, {0, 0, 300, 600});
  auto* picture = Make<AspectRatioFitter>(frame);
  for (auto [ratio, place] : {std::pair{1.5f, Rect{-300, 0, 900, 600}}, {0.25f, Rect{0, -300, 300, 1200}}}) {
    picture->SetRatio(ratio);
    engine.Step(0);
    EXPECT_EQ(PlaceOf(picture->Owner()), place);
  }
}

}  // namespace
