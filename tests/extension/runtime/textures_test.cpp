/*
 * Checks colours as text, the bytes of encoded TGA pictures, and helpers that change whole trees
 * of UI graphics. The picture cases compare exact bytes, so they fix both the packing and the
 * order of pixels. The UI cases share a fixture of nested images and a text, one of them on an
 * object that can be marked as ignored. They change the tree through one helper and then look at
 * each graphic separately.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "extension/runtime/color_utils.hpp"
#include "extension/runtime/ext_rect.hpp"
#include "extension/runtime/ext_texture.hpp"
#include "extension/runtime/grey_scaler.hpp"
#include "extension/runtime/objects/ext_game_object.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

TEST(Colors, AsHexadecimalText) {
  EXPECT_EQ(ColorUtils::ColorToHex({255, 0, 16, 128}), "FF001080");
  // Eight digits include alpha and six leave it at the default. Seven are read as six, and shorter
  // text or a leading # gives white.
  struct {
    const char* text;
    Color32 color;
  } cases[] = {
      {"FF001080", {255, 0, 16, 128}}, {"ff0010", {255, 0, 16}},     {"FF00108", {255, 0, 16}},
      {"FF001", {255, 255, 255}},      {"#FF0010", {255, 255, 255}}, {"", {255, 255, 255}},
  };
  for (auto& [text, color] : cases) EXPECT_EQ(Color32(ColorUtils::HexToColor(text)), color) << text;
}

// Makes a picture one pixel high. Braces evaluate from left to right, so the size is read before
// the data is moved away.
Pixels Row(std::vector<Color32> data) {
  return {int(data.size()), 1, std::move(data)};
}

TEST(Tga, RunsAndSinglePixels) {
  using ExtTexture::TextureFormat;
  Color32 red(1, 2, 3, 4), other(5, 6, 7, 8);
  std::string two = ExtTexture::EncodeToTGA(Row({red, red}));
  // The length 18 is passed because the header contains zero bytes, at which a plain literal would
  // end.
  EXPECT_EQ(two.substr(0, 18), std::string("\0\0\x0A\0\0\0\0\0\0\0\0\0\2\0\1\0\x20\0", 18));
  // The first byte marks a run: 0x80 plus the count minus one, so 0x81 means two pixels. The
  // colour follows once, as blue, green, red, alpha.
  EXPECT_EQ(two.substr(18), "\x81\3\2\1\4");
  EXPECT_EQ(ExtTexture::EncodeToTGA(Row({red, other}), TextureFormat::RGB24).substr(16),
            std::string("\x18\0\1\3\2\1\7\6\5", 9));
  EXPECT_EQ(ExtTexture::EncodeToTGA(Row({other, red, red}), TextureFormat::RGB24).substr(18),
            std::string("\1\7\6\5\3\2\1\0\3\2\1", 11))
      << "single pixels reach into the run that follows";
  // A run holds at most 128 pixels, so 300 become 128 + 128 + 44. Each packet takes one count byte
  // and four colour bytes, which puts the counts at 18, 23 and 28, the last being 0x80 + 43 =
  // 0xAB.
  std::string many = ExtTexture::EncodeToTGA(Row(std::vector<Color32>(300, red)));
  ASSERT_EQ(many.size(), 18 + 3 * 5u);
  EXPECT_EQ(std::string({many[18], many[23], many[28]}), "\xFF\xFF\xAB");
  Pixels column{1, 2, {red, other}};
  EXPECT_EQ(ExtTexture::EncodeToTGA(column)[19], 7) << "the bottom row comes first";
}

struct Graphics : testing::Test {
  Engine engine;
  SceneObject* top = NewSceneObject("top");
  SceneObject* below = top->AddChild("below");
  SceneObject* ignored = top->AddChild("ignored");
  Image* own = top->Add<Image>();
  Image* image = below->Add<Image>();
  Text* text = top->AddChild("text")->Add<Text>();
  Image* kept = ignored->Add<Image>();
};

TEST_F(Graphics, TurnGreyAndBack) {
  ignored->Add<GrayScaleIgnore>();
  below->SetActive(false);
  own->SetGrey(true);
  auto* scaler = top->Add<GreyScalerObject>();
  scaler->SetGrey();
  // A second call must not take the grey it finds as the state to return to; otherwise the image
  // would stay grey after the scaler is gone.
  scaler->SetGrey();
  EXPECT_TRUE(image->IsGrey());
  EXPECT_FALSE(text->IsGrey());
  EXPECT_FALSE(kept->IsGrey());
  Destroy(scaler);
  engine.Step(0.02f);
  EXPECT_FALSE(image->IsGrey());
  EXPECT_TRUE(own->IsGrey()) << "as it was before";

  // Targets listed by hand are turned grey even when their object carries GrayScaleIgnore, as this
  // one does.
  auto* listed = top->AddWith<GreyScaler>([&](GreyScaler& s) { s._targets = {kept}; });
  listed->SetGrey();
  listed->SetGrey();
  EXPECT_TRUE(kept->IsGrey());
  listed->Reset();
  EXPECT_FALSE(kept->IsGrey());
}

TEST_F(Graphics, HideFadeAndMeasure) {
  below->SetActive(false);
  ExtGameObject::HideAllUI(top);
  EXPECT_FALSE(own->IsEnabled());
  EXPECT_FALSE(text->IsEnabled());
  // Graphics on inactive objects are passed over by default; with both flags set they are hidden
  // too.
  EXPECT_TRUE(image->IsEnabled());
  ExtGameObject::HideAllUI(top, true, true);
  EXPECT_FALSE(image->IsEnabled());

  own->SetColor({0.1f, 0.2f, 0.3f, 1});
  // Null entries are accepted, and the change stays on the listed object: the image on the child
  // keeps its colour.
  ColorUtils::SetAlpha({top, nullptr}, 0.5f);
  EXPECT_EQ(own->GetColor(), (Color{0.1f, 0.2f, 0.3f, 0.5f}));
  EXPECT_EQ(image->GetColor(), Color());

  top->SetSizeDelta({200, 20});
  for (float amount : {0.f, 1.f}) {
    own->SetFillAmount(amount);
    ExtRect::SetToFillAmountPositonX(top, below, *own);
    // The fill comes from the image here. Over a width of 200, empty and full lie 100 to either
    // side of the middle.
    EXPECT_EQ(below->LocalPosition().x, amount == 0 ? -100 : 100);
  }
}

}  // namespace
