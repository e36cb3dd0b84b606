#include "inhouse/gui/gui_tools.hpp"

#include "engine/object/engine.hpp"
#include "engine/render/paint_picture.hpp"
#include "engine/render/scene_painter.hpp"

namespace VEXL::GUITools {

using engine::ImmediateGui;
using engine::Pixels;
using engine::Rect;
using engine::Texture;

static int Stepped(ImmediateGui& gui, Rect less, Rect more, int val, int minVal, int maxVal) {
  if (gui.Button(less, "-") && val > minVal) --val;
  if (gui.Button(more, "+") && val < maxVal) ++val;
  return val;
}

int NumStep(ImmediateGui& gui, Rect place, int val, int minVal, int maxVal) {
  float half = place.width / 2, width = half - 4;
  return Stepped(gui, {place.x, place.y, width, place.height},
                 {place.x + half + 4, place.y, width, place.height}, val, minVal, maxVal);
}

int NumStepArr(ImmediateGui& gui, Rect place, const std::vector<int>& keys, int& current) {
  current = NumStep(gui, place, current, 0, int(keys.size()) - 1);
  return keys.at(current);
}

int NumStep(ImmediateGui& gui, Rect place, int val, std::string_view label, int minVal, int maxVal,
            float valueWidth, bool leftLabel) {
  constexpr float kGap = 16;
  float side = place.height, stepper = 2 * side + valueWidth, words = place.width - stepper - kGap;
  float x = place.x + (leftLabel ? words + kGap : 0), textTop = place.y + side / 4;
  gui.Label({leftLabel ? place.x : x + stepper + kGap, textTop, words, side}, label);
  gui.Label({x + side + kGap, textTop, valueWidth - kGap, side}, std::to_string(val));
  return Stepped(gui, {x, place.y, side, side}, {x + side + valueWidth, place.y, side, side}, val, minVal,
                 maxVal);
}

std::shared_ptr<Texture> ScreenShoot(int width, int height) {
  constexpr engine::Color kBlack{0, 0, 0};
  auto paint = [=](engine::Painter& painter) {
    painter.Fill({0, 0, float(width), float(height)}, kBlack, kBlack, kBlack, kBlack);
    PaintScenes(painter.List(), engine::FitCanvas(width, height));
  };
  return std::make_shared<Texture>("Screenshoot", engine::PaintPicture(width, height, paint));
}

void LerpTexture(const Texture& alphaTexture, Texture& texture) {
  Pixels pixels = texture.GetPixels();
  auto& over = alphaTexture.GetPixels().data;
  for (size_t i = 0; i < std::min(pixels.data.size(), over.size()); ++i) {
    engine::Color top(over[i]), under(pixels.data[i]);
    pixels.data[i] = top.a > 0.99f ? over[i] : engine::Color32(under + (top - under) * top.a);
  }
  texture.SetPixels(std::move(pixels));
}

std::shared_ptr<Texture> RepeatTexture(const Texture& src) {
  engine::Vector2 screen = engine::Engine::Current().CanvasSize();
  int width = std::max(src.Width(), 1), height = std::max(src.Height(), 1);
  Pixels pixels{width * (int(screen.x) / width + 1), height * (int(screen.y) / height + 1), {}};
  pixels.data.resize(size_t(pixels.width) * size_t(pixels.height));
  if (!src.GetPixels().data.empty())
    for (int y = 0; y < pixels.height; ++y)
      for (int x = 0; x < pixels.width; ++x) pixels.At(x, y) = src.GetPixels().At(x % width, y % height);
  for (engine::Color32& pixel : pixels.data) pixel.a = 255;
  return std::make_shared<Texture>("Repeat-" + src.Name(), std::move(pixels));
}

}  // namespace VEXL::GUITools
