#pragma once
#include "engine/controls/scroll_view.hpp"
#include "engine/ui/build.hpp"

namespace skin {

enum class Axis { Vertical, Horizontal };

// A window on a content that is larger along the axis: at first it is as long as given. A vertical one has a
// thin bar at its right edge, which shows only while there is something to scroll.
engine::ScrollView* MakeScrollView(engine::Parent parent, const engine::Place& place, float length = 0,
                                   Axis axis = Axis::Vertical);
void SetContentLength(engine::ScrollView* view, float length);

}  // namespace skin
