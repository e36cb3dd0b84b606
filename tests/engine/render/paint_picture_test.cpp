#include "engine/render/paint_picture.hpp"

#include <gtest/gtest.h>

namespace {

using engine::Color32;

TEST(PaintPicture, DrawsWithoutAWindow) {
  engine::Pixels picture = engine::PaintPicture(40, 30, [](engine::Painter& painter) {
    painter.Box({5, 5, 30, 20}, 8, engine::Rgb(0xFF8000, 50));
    painter.Fill({0, 28, 40, 2}, {1, 0, 0}, {1, 0, 0}, {1, 0, 0}, {1, 0, 0});
  });
  EXPECT_EQ(picture.At(5, 5).a, 0);  // outside the round corner
  Color32 middle = picture.At(20, 15);
  EXPECT_EQ(middle, (Color32{255, 128, 0, 128}));
  for (int y = 14; y < 16; ++y)  // also where its two halves meet
    for (int x = 6; x < 34; ++x) ASSERT_EQ(picture.At(x, y), middle) << x << " " << y;
  EXPECT_EQ(picture.At(39, 29), (Color32{255, 0, 0, 255}));
}

TEST(PaintPicture, ShowsTexturesTooInTheirTint) {
  const Color32 red{255, 0, 0}, clear{0, 255, 0, 0};
  engine::Sprite sprite{"flag",
                        std::make_shared<engine::Texture>("flag", engine::Pixels{2, 1, {red, clear}})};
  for (bool grey : {false, true}) {
    engine::Pixels picture = engine::PaintPicture(40, 10, [&](engine::Painter& painter) {
      painter.grey = grey;
      painter.Picture(sprite, {0, 0, 40, 10}, engine::Rgb(0xFFFFFF, 50));
    });
    EXPECT_EQ(picture.At(5, 5), (grey ? Color32{76, 76, 76, 128} : Color32{255, 0, 0, 128}));
    EXPECT_EQ(picture.At(20, 5).g, picture.At(20, 5).b) << "what can't be seen lends no colour";
    EXPECT_EQ(picture.At(35, 5).a, 0);
  }
}

}  // namespace
