#include <gtest/gtest.h>

#include "engine/render/texture.hpp"

using namespace engine;

namespace {

Pixels Sample() {
  Pixels pixels{40, 30, std::vector<Color32>(40 * 30, {200, 100, 50})};
  pixels.At(3, 2) = {10, 20, 30, 40};
  return pixels;
}

TEST(PictureFiles, KeepTheirPixels) {
  Pixels sample = Sample();
  auto png = DecodePicture(EncodePng(sample));
  ASSERT_TRUE(png);
  EXPECT_EQ(png->width, 40);
  EXPECT_EQ(png->data, sample.data);
  auto jpeg = DecodePicture(EncodeJpeg(sample));
  ASSERT_TRUE(jpeg);
  EXPECT_EQ(jpeg->height, 30);
  EXPECT_NEAR(jpeg->At(30, 20).r, 200, 6);
  EXPECT_EQ(jpeg->At(30, 20).a, 255);
}

TEST(PictureFiles, RefuseWhatIsNone) {
  std::string png = EncodePng(Sample()), jpeg = EncodeJpeg(Sample());
  std::string huge = png;
  huge[18] = char(0x7F);  // its width
  for (const std::string& bad : {std::string(), std::string("<html>"), png.substr(0, 60), huge,
                                 jpeg.substr(0, 20), std::string("\xFF\xD8\xFF\xD8")})
    EXPECT_FALSE(DecodePicture(bad)) << bad.size();
}

TEST(PictureFiles, HalfAPictureIsNone) {
  std::string png = EncodePng(Sample()), jpeg = EncodeJpeg(Sample());
  for (const std::string& file : {png, jpeg})
    for (size_t length = 0; length < file.size() - 20; ++length)
      EXPECT_FALSE(DecodePicture(file.substr(0, length))) << length << " of " << file.size();
  EXPECT_TRUE(DecodePicture(jpeg.substr(0, jpeg.size() - 2))) << "only its end mark is missing";
}

}  // namespace
