#include "menu/profile/text_size_standarizer.hpp"

#include "engine/ui/text.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/coroutine_starter.hpp"

namespace zolvek::ui::profileMenu::TextSizeStandarizer {

using Texts = std::vector<engine::Ref<engine::Text>>;

static void GiveSize(const Texts& texts, float size) {
  for (auto& text : texts) {
    engine::TextStyle style = text->Style();
    style.size = size;
    text->SetStyle(style);
  }
}

static engine::Routine Standarize(Texts texts, float size) {
  constexpr float kSmallest = 0.7f;
  for (auto& text : texts) text->SetSmallest(kSmallest);
  GiveSize(texts, size);
  co_await engine::NextFrame();
  std::erase_if(texts, [](auto& text) { return !text; });
  for (auto& text : texts) size = std::min(size, text->ShownSize());
  GiveSize(texts, size);
}

void StandarizeFontSize(Texts texts, float fullSize) {
  system::Get<system::scene::ICoroutineStarter>()->StartCoroutine(Standarize(std::move(texts), fullSize));
}

}  // namespace zolvek::ui::profileMenu::TextSizeStandarizer
