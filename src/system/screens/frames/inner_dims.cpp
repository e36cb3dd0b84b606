/*
 * Keeps a list of the dims that lie within screens and tints header and footer to match the
 * darkest one in view. The list is shared through Parameter and read anew at each drawing, so it
 * doesn't matter whether a dim or a darkening canvas is added first.
 */
#include "system/screens/frames/inner_dims.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/palette.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui {

namespace {

struct InnerDims : engine::Asset {
  std::vector<engine::Ref<engine::CanvasGroup>> all;
};

class DarkensWithDims final : public engine::Component {
 public:
  void OnBeginDraw(engine::Painter& painter) override {
    constexpr engine::Color kDimmed = engine::Rgb(0x485654);
    float darkest = 0;
    // The strongest dim counts, not their sum: alphas of 0.3 and 0.6 give 0.6. With none in view
    // it stays 0 and the tint is white again.
    for (auto& dim : Parameter<InnerDims>().all)
      if (dim && dim->Owner()->IsActiveInTree()) darkest = std::max(darkest, dim->Alpha());
    painter.tint = palette::Mix(palette::kWhite, kDimmed, darkest);
  }
};

}  // namespace

void AddInnerDim(engine::SceneObject* dim) {
  auto& dims = Parameter<InnerDims>().all;
  // Dims die with their screens without signing off, so dead entries are dropped whenever a new
  // one comes.
  std::erase_if(dims, [](auto& one) { return !one; });
  dims.emplace_back(dim->Get<engine::CanvasGroup>());
}

void DarkenWithInnerDims(engine::SceneObject* canvas) {
  canvas->Add<DarkensWithDims>();
}

}  // namespace zolvek::ui
