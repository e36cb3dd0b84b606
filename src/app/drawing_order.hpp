#pragma once

namespace zolvek::app {

// Which scene lies over which. It never depends on when one was loaded or shown.
void SetDrawingOrder();

}  // namespace zolvek::app
