#include "engine/render/painter.hpp"

#include <gtest/gtest.h>

#include "engine/render/atlas.hpp"
#include "engine/text/text_layout.hpp"

using namespace engine;

namespace {

struct Sheet {
  DrawList list;
  Painter painter{list, 1};
};

TEST(Painter, CutsAtTheClip) {
  Sheet sheet;
  sheet.painter.ClipTo({10, 10, 20, 20});
  sheet.painter.Fill({0, 0, 20, 40}, Color{0, 0, 0}, Color{1, 1, 1}, Color{0, 0, 0}, Color{1, 1, 1});
  ASSERT_EQ(sheet.list.vertices.size(), 4u);
  for (const Vertex& vertex : sheet.list.vertices) {
    EXPECT_TRUE(vertex.position.x == 10 || vertex.position.x == 20);
    EXPECT_TRUE(vertex.position.y == 10 || vertex.position.y == 30);
    EXPECT_EQ(vertex.color.r, vertex.position.x == 10 ? 128 : 255);  // as if the rest were still there
  }

  sheet.painter.Box({40, 0, 20, 20}, 5, Color());
  EXPECT_EQ(sheet.list.vertices.size(), 4u);

  // A turned shape stays inside, whatever its corners do.
  sheet.painter.Icon(U'\u2605', {12, 12}, 50, Color(), Color(), 30);
  sheet.painter.Line({0, 0}, {100, 80}, 9, Color());
  EXPECT_GT(sheet.list.vertices.size(), 8u);
  for (const Vertex& vertex : sheet.list.vertices) {
    EXPECT_GE(std::min(vertex.position.x, vertex.position.y), 10);
    EXPECT_LE(std::max(vertex.position.x, vertex.position.y), 30);
  }
}

TEST(Painter, OneRunForAllThatHasNoPicture) {
  Sheet sheet;
  sheet.painter.Shadow({0, 0, 100, 100}, 8, 20, Color());
  sheet.painter.Box({0, 0, 100, 100}, 8, Color());
  sheet.painter.Icon(U'\u2605', {50, 50}, 50, Color());
  DrawText(sheet.painter, LayOutText("Text", {}, {}), {}, Color());
  EXPECT_EQ(sheet.list.runs.size(), 1u);
}

TEST(Atlas, FullOneIsFilledAnew) {
  Atlas& atlas = Atlas::Current();
  auto frame = [&](int firstSize, int icons) {
    Sheet sheet;
    int writes = 0;
    atlas.WriteFrame([&] {
      ++writes;
      sheet.list.Clear();
      for (int i = 0; i < icons; ++i)
        sheet.painter.Icon(U'\u2B22', {500, 500}, float(firstSize + i), Color());
    });
    EXPECT_EQ(sheet.list.vertices.size(), size_t(icons) * 4);  // nothing is missing
    return writes;
  };
  atlas.Forget();
  int most = 0;  // what is left over from earlier frames makes room
  for (int size = 100; size < 400; size += 20) most = std::max(most, frame(size, 20));
  EXPECT_EQ(most, 2);
  EXPECT_EQ(atlas.Pages().size(), 1u);
  frame(100, 260);  // more than one page for a single frame
  EXPECT_GT(atlas.Pages().size(), 1u);
  EXPECT_EQ(frame(100, 260), 1);
}

}  // namespace
