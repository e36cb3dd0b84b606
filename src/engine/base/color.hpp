#pragma once
#include <cstdint>
#include <vector>

namespace engine {

// Parts from 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
  friend constexpr Color operator+(Color x, Color y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
  friend constexpr Color operator-(Color x, Color y) { return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a}; }
  friend constexpr Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
  friend constexpr Color operator*(Color x, float k) { return {x.r * k, x.g * k, x.b * k, x.a * k}; }
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  constexpr Color Faded(float k) const { return {r, g, b, a * k}; }
};

// Rgb(0xD9F5EA, 30) is #D9F5EA at 30 % opacity.
constexpr Color Rgb(uint32_t hex, float percent = 100) {
  return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, percent / 100};
}

bool AreClose(Color a, Color b);  // equal but for rounding

// One pixel, as textures and vertices keep it.
struct Color32 {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  constexpr Color32() = default;
  constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
  constexpr Color32(Color c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
  constexpr operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
  bool operator==(const Color32&) const = default;

 private:
  static constexpr uint8_t Byte(float part) {
    return part <= 0 ? 0 : part >= 1 ? 255 : uint8_t(part * 255 + 0.5f);
  }
};

// Colours and opacities that change with a position from 0 to 1.
class Gradient {
 public:
  struct ColorKey {
    Color color;
    float time;
  };
  struct AlphaKey {
    float alpha;
    float time;
  };
  std::vector<ColorKey> colorKeys;  // in order of time
  std::vector<AlphaKey> alphaKeys;
  Color Evaluate(float time) const;  // white where there are no keys
};

}  // namespace engine
