#include <gtest/gtest.h>

#include "engine/format/base64.hpp"
#include "engine/render/texture.hpp"

using namespace engine;
using namespace std::string_literals;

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

// Each step takes as long as the whole picture, also an empty one of a few bytes.
TEST(PictureFiles, SharpenInFewSteps) {
  std::string tables = "\xFF\xD8\xFF\xDB\0\x43\0"s + std::string(64, 1) +
                       "\xFF\xC4\0\x14\0\1\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0"s
                       "\xFF\xC4\0\x14\x10\1\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0"s;
  std::string size = "\xFF\xC2\0\x0B\x08\0\x08\0\x08\1\1\x11\0"s;
  std::string first = "\xFF\xDA\0\x08\1\1\0\0\0\0\x7F"s, next = "\xFF\xDA\0\x08\1\1\0\1\x3F\0\x7F"s;
  for (int steps : {10, 1000}) {
    std::string file = tables + size + first;
    for (int i = 0; i < steps; ++i) file += next;
    EXPECT_EQ(DecodePicture(file + "\xFF\xD9").has_value(), steps == 10) << steps;
  }
}

TEST(PictureFiles, DeepOnesAreAsBrightAsOthers) {
  auto grey = DecodePicture(*FromBase64(
      "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABEAAAAABq7kcWAAAAC0lEQVR42mNoaAAAAYMBAYuRVfIAAAAASUVORK5CYII="));
  ASSERT_TRUE(grey);
  EXPECT_EQ(grey->At(0, 0), Color32(128, 128, 128));
}

}  // namespace
