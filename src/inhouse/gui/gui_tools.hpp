#pragma once
#include "engine/render/texture.hpp"
#include "engine/ui/immediate.hpp"

namespace VEXL {

namespace GUITools {

// A "-" and a "+" in the place. Each returns the value for the next pass.
int NumStep(engine::ImmediateGui& gui, engine::Rect place, int val, int minVal, int maxVal);
int NumStepArr(engine::ImmediateGui& gui, engine::Rect place, const std::vector<int>& keys, int& current);
// With the value between them, and a label before or after them.
int NumStep(engine::ImmediateGui& gui, engine::Rect place, int val, std::string_view label, int minVal,
            int maxVal, float valueWidth, bool leftLabel = true);

// What the screen shows, fitted into that size. This picture and the tiled one are opaque.
std::shared_ptr<engine::Texture> ScreenShoot(int width, int height);
void LerpTexture(const engine::Texture& alphaTexture, engine::Texture& texture);  // lays the first over it
std::shared_ptr<engine::Texture> RepeatTexture(const engine::Texture& src);  // enough to cover the screen

}  // namespace GUITools

class AdvertisingTools : public engine::ImmediatePanel {
 public:
  std::string text = "Advertising";  // set in the scene
  void OnGui(engine::ImmediateGui& gui) override { gui.Label({0, 50, 300, 50}, text); }
};

}  // namespace VEXL
