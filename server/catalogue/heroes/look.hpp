/*
 * Describes a hero's appearance as plain data, which Figure turns into shapes and colours.
 */
#pragma once
#include <cstddef>
#include <cstdint>

namespace server::hero {

enum class Kind { Human, Wolf, Raven, Cat, Merrow, Sylvan };
enum class Gear { None, Circlet, Crown, Helmet, Hat, Hood, Plume, Wings, Leaves, Ice, Goggles, Beret };

struct Look {
  Kind kind;
  Gear gear;
  uint32_t skin, hair, cloth, trim, eyes;  // colours
  // 0 means empty hands, and Figure::Held then paints nothing.
  char32_t held = 0;                       // a symbol
  bool beard = false;
};

const Look& LookOf(size_t character);

}  // namespace server::hero
