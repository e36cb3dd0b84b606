#include "system/screens/frames/inner_dims.hpp"

#include <algorithm>

#include "engine/render/painter.hpp"
#include "engine/ui/canvas_group.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui {

namespace {

struct InnerDims : engine::Asset {
  std::vector<engine::Ref<engine::CanvasGroup>> all;
};

class FadesWithDims final : public engine::Component {
 public:
  void OnBeginDraw(engine::Painter& painter) override {
    constexpr float kDimOpacity = 0.74f;
    float darkest = 0;
    for (auto& dim : Parameter<InnerDims>().all)
      if (dim && dim->Owner()->IsActiveInTree()) darkest = std::max(darkest, dim->Alpha());
    painter.alpha *= 1 - kDimOpacity * darkest;
  }
};

}  // namespace

void AddInnerDim(engine::SceneObject* dim) {
  auto& dims = Parameter<InnerDims>().all;
  std::erase_if(dims, [](auto& one) { return !one; });
  dims.emplace_back(dim->Get<engine::CanvasGroup>());
}

void FadeWithInnerDims(engine::SceneObject* canvas) {
  canvas->Add<FadesWithDims>();
}

}  // namespace zolvek::ui
