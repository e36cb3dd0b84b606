#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "engine/object/object.hpp"

namespace ColorUtils {

std::string ColorToHex(engine::Color32 color);   // "FF001080": red, green, blue, opacity
engine::Color HexToColor(std::string_view hex);  // the opacity may be missing; white for what is no colour
engine::Color SetAlpha(engine::Color color, float alpha);
void SetAlpha(const std::vector<engine::Ref<engine::SceneObject>>& goList, float alpha);

}  // namespace ColorUtils
