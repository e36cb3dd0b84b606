/*
 * Builds the footer and lets the width of each tab drive its look. Whoever changes a tab's layout
 * width changes what Selection returns, and the plate and the icon draw themselves from that on
 * their own. The raised icon holder and the label's fade are not tied to it and are left to the
 * caller.
 */
#include "skin/controls/footer.hpp"

#include <cmath>

#include "engine/layout/layout_group.hpp"
#include "engine/object/engine.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/strokes.hpp"
#include "skin/symbols.hpp"

namespace skin {

using engine::Painter;
using engine::Rect;
using namespace palette;

// From 0 at the normal width of 195 to 1 at the selected width of 300.
static float Selection(float tabWidth) {
  return strokes::Phase(tabWidth, kFooterTabWidth, kSelectedTabWidth);
}

static void DrawFooterBar(Painter& painter, Rect r, engine::State) {
  Color top = Rgb(0x123A42), bottom = Rgb(0x071D22), line = Rgb(0xE9C27A, 55);
  // Reaches 40 past both sides, so the soft ends of the shadow stay outside the bar.
  painter.Shadow({-40, -6, r.width + 80, r.height}, 0, 36, kShadow.WithAlpha(0.6f));
  painter.Fill(r, top, top, bottom, bottom);
  painter.Fill({0, 0, r.width, 3}, line, line, line.Faded(0.2f), line.Faded(0.2f));
}

static void DrawFooterPlate(Painter& painter, Rect r, engine::State) {
  float part = Selection(r.width);
  if (part <= 0) return;
  // For a selected tab 168 high the plate runs from -22 to 210. Its lower corners begin at 174,
  // below the bar's foot, so only the upper ones are seen.
  Rect plate{8, -22 * part, r.width - 16, r.height + 64};
  painter.Box(plate, 36, Rgb(0x2F757B).Faded(part), Rgb(0x103840).Faded(part));
  painter.Outline(plate, 36, 3, kBrass.Faded(part), kBrassLow.Faded(0));
  painter.Glow({r.width / 2, 34}, {150, 90}, Rgb(0x9DE0D3, 30).Faded(part));
}

namespace {
struct FooterIcon final : engine::Graphic {
  char32_t sign = 0;
  // The icon sits in a holder of fixed size, so it has to read the width from the tab.
  const engine::SceneObject* tab = nullptr;

  void OnDraw(Painter& painter, Rect own) override {
    constexpr float kSmall = 66, kLarge = 86;
    GreyLook look(painter, _grey, _opacity, _color);
    float part = Selection(tab->Size().x), size = part > 0 ? kLarge : kSmall;
    // The symbol is drawn at only two sizes and scaled in between: halfway it is 76 / 86 of the
    // large one. At both ends the scale is exactly 1.
    float scale = std::lerp(kSmall, kLarge, part) / size;
    strokes::Pose grown(painter, own.Center(), 0, {scale, scale});
    symbol::Draw(painter, sign, {}, size, Mix(Rgb(0x9CC8C0), Rgb(0xFFF6DC), part),
                 Mix(Rgb(0x78ABA5), Rgb(0xF0C877), part), Mix(Rgb(0x0F333A), Rgb(0x286870), part));
  }
};
}  // namespace

static FooterTab MakeFooterTab(Parent bar, char32_t sign, const char* name) {
  Shape* face = Surface(bar, {0, 0, kFooterTabWidth, 0}, DrawFooterPlate);
  face->Owner()->SetName(name);
  FooterTab tab{engine::Add<engine::Button>(face), engine::Add<engine::LayoutElement>(face)};
  tab.width->SetWidth(kFooterTabWidth);
  // Anchored to the centre, so it stays in the middle while the tab widens. The badge is its child
  // and moves with it.
  tab.iconHolder = engine::Group(face, {(kFooterTabWidth - 86) / 2, 35, 86, 86, engine::Center});
  auto* icon = engine::Make<FooterIcon>(tab.iconHolder);
  icon->sign = sign;
  icon->tab = face->Owner();
  tab.icon = icon;
  tab.badge = engine::Make<Badge>(tab.iconHolder, {62, -10, 42, 42}, "badge");
  tab.label = Label(face, {20, 92, -20, 48}, type::Amount, {}, Align::Center);
  tab.labelFade = engine::Add<engine::CanvasGroup>(tab.label);
  tab.labelFade->SetAlpha(0);
  return tab;
}

std::array<FooterTab, 5> MakeFooter(Parent parent) {
  Shape* bar = Surface(parent, {0, engine::kCanvasHeight - kFooterHeight, 0, kFooterHeight, engine::Bottom},
                       DrawFooterBar);
  engine::Add<engine::HorizontalLayout>(bar)->SetAlignment({0.5f, 0});
  // A braced list is evaluated from left to right, so the tabs are made, and laid out, in the
  // order in which they are returned.
  return {MakeFooterTab(bar, symbol::Shop, "shop tab"), MakeFooterTab(bar, symbol::Cards, "cards tab"),
          MakeFooterTab(bar, symbol::Fight, "fight tab"),
          MakeFooterTab(bar, symbol::Survival, "survival tab"), MakeFooterTab(bar, symbol::Clan, "clan tab")};
}

}  // namespace skin
