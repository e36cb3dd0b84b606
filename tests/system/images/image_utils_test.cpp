/*
 * Cuts and crops small pictures in which a pixel's colour tells where it came from, so one corner
 * of a result shows which part was taken.
 */
#include "system/images/image_utils.hpp"

#include <gtest/gtest.h>

#include "support/log_recorder.hpp"

namespace {

// Each pixel's red is its column, its green its row from the top.
engine::Pixels Numbered(int width, int height) {
  engine::Pixels pixels{width, height, std::vector<engine::Color32>(size_t(width * height))};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) pixels.At(x, y) = {uint8_t(x), uint8_t(y), 0, 0};
  return pixels;
}

TEST(ImageUtils, CutsTransparentBorders) {
  engine::Pixels picture = Numbered(10, 10);
  for (int x = 2; x <= 5; ++x) picture.At(x, 3).a = picture.At(x, 4).a = 255;
  // Rows 3 and 4 are opaque, which leaves rows 5 to 9 clear below them.
  EXPECT_EQ(ImageUtils::ScanTrim(picture, true, true), 5);  // from the bottom
  auto trimmed = ImageUtils::CreateTrimed(engine::Texture("star", picture));
  EXPECT_EQ(trimmed->Name(), "star_trimmed");
  EXPECT_EQ(trimmed->Width(), 4);
  EXPECT_EQ(trimmed->Height(), 2);
  EXPECT_EQ(trimmed->GetPixels().At(0, 0), (engine::Color32{2, 3, 0, 255}));
  EXPECT_EQ(ImageUtils::Trimmed(Numbered(3, 4)).data.size(), 12);  // wholly transparent
}

TEST(ImageUtils, CropsAroundTheMiddle) {
  engine::Texture picture("face", Numbered(10, 8));
  // The middle part starts at column (10 - 4) / 2 = 3 and row 2; the offsets move it one right and
  // two up, to column 4 and row 0.
  auto part = ImageUtils::Crop(picture, 4, 4, 1, 2);
  EXPECT_EQ(part->Name(), "trimed face");
  EXPECT_EQ(part->GetPixels().At(0, 0), (engine::Color32{4, 0, 0, 0}));
  // An offset too large stops at the edge: the last column is still the source's column 9.
  EXPECT_EQ(ImageUtils::Crop(picture, 4, 4, 100, 0)->GetPixels().At(3, 0).r, 9);
  LogRecorder log;
  EXPECT_FALSE(ImageUtils::Crop(picture, 11, 4, 0, 0));
  EXPECT_TRUE(log.Has("target image is bigger then source"));
}

}  // namespace
