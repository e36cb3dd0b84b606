#include "engine/ui/layout_element.hpp"

namespace engine {

LayoutElement::~LayoutElement() = default;

}  // namespace engine
