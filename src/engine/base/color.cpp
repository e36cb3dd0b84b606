#include "engine/base/color.hpp"

#include "engine/base/math.hpp"

namespace engine {

bool AreClose(Color a, Color b) {
  Color d = a - b;
  return d.r * d.r + d.g * d.g + d.b * d.b + d.a * d.a < kRounding;
}

template <class Key, class Part>
static Part Between(const std::vector<Key>& keys, Part Key::*part, float time, Part none) {
  if (keys.empty()) return none;
  if (time <= keys.front().time) return keys.front().*part;
  for (size_t i = 1; i < keys.size(); ++i)
    if (time < keys[i].time) {
      const Key &from = keys[i - 1], &to = keys[i];
      return Lerp(from.*part, to.*part, (time - from.time) / (to.time - from.time));
    }
  return keys.back().*part;
}

Color Gradient::Evaluate(float time) const {
  Color color = Between(colorKeys, &ColorKey::color, time, Color());
  return color.WithAlpha(Between(alphaKeys, &AlphaKey::alpha, time, 1.f));
}

}  // namespace engine
