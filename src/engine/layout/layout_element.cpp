#include "engine/layout/layout_element.hpp"

namespace engine {

LayoutElement::~LayoutElement() = default;

}  // namespace engine
