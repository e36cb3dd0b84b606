/*
 * Sizes the icons by the text's letters, then places icons and words side by side as one centred
 * group.
 */
#include "skin/blocks/icon_and_words.hpp"

#include <algorithm>

#include "engine/ui/build.hpp"
#include "engine/ui/text.hpp"
#include "skin/blocks/icon.hpp"

namespace skin {

static bool IsShown(const Icon* icon) {
  return icon && icon->Owner()->IsActive();
}

void IconAndWords::OnLayout() {
  constexpr float kEdge = 16;
  engine::Vector2 room = Owner()->Size();
  // With letters of 40, an icon before takes 44, one behind 26 and each gap 15.2; without words
  // there is no gap.
  float letters = _text->Style().size, words = _text->PreferredWidth(), gap = words > 0 ? letters * 0.38f : 0;
  float before = IsShown(_icon) ? letters * 1.1f : 0, behind = IsShown(_iconBehind) ? letters * 0.65f : 0;
  float icons = before + behind + (before > 0 ? gap : 0) + (behind > 0 ? gap : 0);
  // Long words give way to the icons and both edges; the maximum keeps the width from going
  // negative.
  words = std::max(std::min(words, room.x - 2 * kEdge - icons), 0.f) + 1;

  float left = (room.x - words - icons) / 2;
  if (before > 0) {
    engine::SetPlace(_icon->Owner(), {left, (room.y - before) / 2, before, before});
    left += before + gap;
  }
  engine::SetPlace(_text->Owner(), {left, 0, words, 0});
  if (behind > 0)
    engine::SetPlace(_iconBehind->Owner(), {left + words + gap, (room.y - behind) / 2, behind, behind});
}

}  // namespace skin
