#include "app/visits/strip.hpp"

#include <algorithm>

namespace zolvek::app {

using engine::Color32;

static Color32 MeanOfSquare(const Color32* topLeft, int side, int pitch) {
  int r = 0, g = 0, b = 0, count = side * side;
  for (const Color32* row = topLeft; row < topLeft + side * pitch; row += pitch)
    for (const Color32* pixel = row; pixel < row + side; ++pixel) r += pixel->r, g += pixel->g, b += pixel->b;
  return {uint8_t(r / count), uint8_t(g / count), uint8_t(b / count), 255};
}

void Strip::Add(const engine::Pixels& frame) {
  constexpr int kInARow = 6, kFrameWidth = 270, kGap = 6;
  int times = std::max(frame.width / kFrameWidth, 1), width = frame.width / times,
      height = frame.height / times;
  if (_added == 0) {
    _picture.width = std::min(_frames, kInARow) * (width + kGap) - kGap;
    _picture.height = (_frames + kInARow - 1) / kInARow * (height + kGap) - kGap;
    _picture.data.assign(size_t(_picture.width * _picture.height), {255, 255, 255, 255});
  }
  int left = _added % kInARow * (width + kGap), top = _added / kInARow * (height + kGap);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      _picture.At(left + x, top + y) = MeanOfSquare(&frame.At(x * times, y * times), times, frame.width);
  ++_added;
}

}  // namespace zolvek::app
