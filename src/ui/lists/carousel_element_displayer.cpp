#include "ui/lists/carousel_element_displayer.hpp"

#include "engine/ui/canvas_group.hpp"

namespace zolvek::ui::carousel {

void CarouselRow::HideDisplayer() {
  Owner()->SetActive(false);
}

void CarouselRow::SetDisplayerAlpha(float alpha) {
  auto* group = Get<engine::CanvasGroup>();
  if (!group) group = Owner()->Add<engine::CanvasGroup>();
  group->SetAlpha(alpha);
  group->SetTakesTaps(alpha > 0);
}

float CarouselRow::GetDisplayerAlpha() const {
  auto* group = Get<engine::CanvasGroup>();
  return group ? group->Alpha() : 1;
}

void CarouselRow::SetHeight(float height) {
  Owner()->SetSize({Owner()->Size().x, height});
}

}  // namespace zolvek::ui::carousel
