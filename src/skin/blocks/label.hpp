/*
 * Declares the helpers that put drawn surfaces and texts on a page, and brings the engine's names
 * they need into this namespace.
 */
#pragma once
#include "engine/ui/build.hpp"
#include "engine/ui/shape.hpp"
#include "engine/ui/text.hpp"
#include "skin/look.hpp"
#include "skin/type.hpp"
#include "skin/words.hpp"

namespace skin {

using engine::Align;
using engine::Parent;
using engine::Place;
using engine::Shape;
using engine::Text;

// It leaves the shape's setting for taps alone; callers that want none turn them off.
Shape* Surface(Parent parent, const Place& place, engine::Recipe recipe);

// One line, centred on the height of its place.
Text* Label(Parent parent, const Place& place, const engine::TextStyle& style, const Words& words = {},
            Align align = Align::Left);
// Several lines.
Text* Paragraph(Parent parent, const Place& place, const engine::TextStyle& style, const Words& words = {},
                Align align = Align::Center);

}  // namespace skin
