#pragma once
#include <vector>

#include "engine/names.hpp"
#include "engine/object/component.hpp"

namespace zolvek::ui::profileMenu::TextSizeStandarizer {

// A frame later all texts have one size: the largest up to the full one in which the longest fits.
void StandarizeFontSize(std::vector<engine::Ref<engine::Text>> texts, float fullSize);

}  // namespace zolvek::ui::profileMenu::TextSizeStandarizer
