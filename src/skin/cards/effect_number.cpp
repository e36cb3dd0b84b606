/*
 * Builds the number shown for an effect: a soft glow behind large text, both under one canvas
 * group, so fading the group fades both. The text starts empty and the caller fills it.
 */
#include "skin/cards/effect_number.hpp"

#include "engine/render/painter.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/palette.hpp"

namespace skin {

using namespace palette;

// A recipe receives no colour, so the colour is a template argument: each one makes its own
// function, which the constexpr table can hold.
template <uint32_t color>
static void Glow(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Glow(r.Center(), {190, 150}, Rgb(color, 55));
}

namespace {
struct EffectLook {
  Color top, bottom, edge;
  engine::Recipe glow;
};
}  // namespace

static constexpr EffectLook kLooks[] = {{Rgb(0xFFF3CF), Rgb(0xFF7A3D), Rgb(0x4A0F14), Glow<0xFF7A5C>},
                                        {Rgb(0xF6FFD9), Rgb(0x7FC544), Rgb(0x123A1C), Glow<0x7FC544>},
                                        {Rgb(0xF2FBFF), Rgb(0x5AA9EA), Rgb(0x0F2A50), Glow<0x5AA9EA>}};

// The glow is made before the text so that it lies behind.
EffectNumber MakeEffectNumber(Parent parent, const Place& place, Effect effect) {
  const EffectLook& look = kLooks[int(effect)];
  auto* whole = engine::Make<engine::CanvasGroup>(parent, place);
  whole->SetTakesTaps(false);
  Surface(whole, {}, look.glow);
  Text* text = Label(whole, {}, {engine::Font::BlackItalic, 130, look.top}, {}, Align::Center);
  text->SetLowColor(look.bottom);
  text->SetEdge(look.edge, 6);
  return {whole->Owner(), text};
}

}  // namespace skin
