/*
 * Turns colours into hex text and back, and sets the opacity of single colours or of the graphics
 * found under a list of objects.
 */
#include "extension/runtime/color_utils.hpp"

#include <charconv>
#include <cstdio>

#include "engine/ui/graphic.hpp"
#include "extension/runtime/objects/ext_components.hpp"

namespace ColorUtils {

std::string ColorToHex(engine::Color32 color) {
  char text[9];
  std::snprintf(text, sizeof text, "%02X%02X%02X%02X", color.r, color.g, color.b, color.a);
  return text;
}

engine::Color HexToColor(std::string_view hex) {
  // Opacity starts at 255, so "FF0010" reads as 255, 0, 16 and fully opaque.
  uint8_t parts[4] = {0, 0, 0, 255};
  for (size_t i = 0; i < (hex.size() == 8 ? 4 : 3); ++i) {
    // The start is capped because substr throws beyond the end; a text that is too short then
    // yields fewer than two digits and fails the check below.
    std::string_view digits = hex.substr(std::min(2 * i, hex.size()), 2);
    const char* end = digits.data() + digits.size();
    // Parsing "1G" stops after one digit, which the comparison with the end catches.
    if (digits.size() < 2 || std::from_chars(digits.data(), end, parts[i], 16).ptr != end) return {};
  }
  return engine::Color32(parts[0], parts[1], parts[2], parts[3]);
}

engine::Color SetAlpha(engine::Color color, float alpha) {
  return color.WithAlpha(alpha);
}

void SetAlpha(const std::vector<engine::Ref<engine::SceneObject>>& goList, float alpha) {
  using zolvek::extension::runtime::ExtComponents::GetExtComponentsInChildrens;
  for (auto& object : goList) {
    if (!object) continue;
    for (auto* graphic : GetExtComponentsInChildrens<engine::Graphic>(object.get(), 1, true))
      graphic->SetColor(SetAlpha(graphic->GetColor(), alpha));
  }
}

}  // namespace ColorUtils
