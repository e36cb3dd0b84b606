/*
 * Builds the pictures that cards, skills, buffs and items are layered from. Each function hands a
 * name and a drawing to FromDrawing or FromEmblem, or a sign to Symbol; the drawing paints back to
 * front, so shadows and glows come before the boxes that cover them. The name carries the
 * arguments that change the drawing, so a new parameter has to go into the name as well, or two
 * different drawings would share one. Drawings capture their arguments by value and stay valid
 * after the function has returned. Seal, buff and rarity colours come from tables indexed by
 * number.
 */
#include "skin/cards/card_sprites.hpp"

#include <algorithm>

#include "skin/palette.hpp"
#include "skin/rects.hpp"
#include "skin/symbols.hpp"

namespace sprites {

using namespace palette;
using engine::Painter;
using engine::Rect;
using engine::Vector2;
using skin::card::SealLookOf;

// The dark centre shared by number plates, buff amounts and item levels.
static constexpr Color kPlate = Rgb(0x1B3238), kPlateLow = Rgb(0x091A1E);

// A bool becomes 0 or 1 here, and seal -1 gives "plate -1". The name brings its own space before
// the number.
static std::string Numbered(const char* name, int number) {
  return name + std::to_string(number);
}

using skin::Inset;

// ---- ground and frame

namespace {
// Measures of a card that is `width` wide. A drawing multiplies them by its real width over this
// one: a big card drawn 320 wide has k = 0.5, so its radius of 52 becomes 26 and its frame of 18
// becomes 9.
struct Proportions {
  float width, radius, frame, shadow, glow;
};
}  // namespace

static constexpr Proportions kBig{640, 52, 18, 44, 34}, kSmall{235, 24, 9, 22, 16};

// Only the seal is numbered in the name, not the sizes, so big and small cards need different
// words in front of it.
static Picture Ground(const char* name, Proportions sizes, int seal) {
  return FromDrawing(Numbered(name, seal), [=](Painter& painter, Rect r) {
    float k = r.width / sizes.width, radius = sizes.radius * k;
    // The shadow falls down by half its own size: 22 for the 44 of a big card at full width.
    painter.Shadow({r.x, r.y + sizes.shadow * k / 2, r.width, r.height}, radius, sizes.shadow * k,
                   kShadow.WithAlpha(0.58f));
    // A clear glow is skipped. A visible one goes over the shadow but under the box, so only its
    // outer part shows.
    if (Color glow = skin::card::GlowOf(seal); glow.a > 0) painter.Shadow(r, radius, sizes.glow * k, glow);
    painter.Box(r, radius, SealLookOf(seal).dark);
  });
}

static Picture Frame(const char* name, Proportions sizes, int seal) {
  // Uses the same radius and scale as the ground, so the corners of the two layers meet when both
  // get the same rectangle.
  return FromDrawing(Numbered(name, seal), [=](Painter& painter, Rect r) {
    float k = r.width / sizes.width;
    skin::card::DrawFrame(painter, r, sizes.radius * k, sizes.frame * k, seal);
  });
}

Picture BigGround(int seal) {
  return Ground("big ground ", kBig, seal);
}
Picture BigFrame(int seal) {
  return Frame("big frame ", kBig, seal);
}
Picture SmallGround(int seal) {
  return Ground("small ground ", kSmall, seal);
}
Picture SmallFrame(int seal) {
  return Frame("small frame ", kSmall, seal);
}

Picture Plate(int seal) {
  return FromDrawing(Numbered("plate ", seal), [seal](Painter& painter, Rect r) {
    // The rim is 5.5% of the height, held between 3 and 5: a height of 40 gives 2.2 and so 3, 80
    // gives 4.4, 100 gives 5.5 and so 5. Half the height as radius makes a pill, or a disc if the
    // rectangle is square.
    float radius = r.height / 2, rim = std::clamp(r.height * 0.055f, 3.f, 5.f);
    painter.Shadow({r.x, r.y + rim, r.width, r.height}, radius, rim * 3, kShadow.WithAlpha(0.5f));
    painter.Box(r, radius, SealLookOf(seal).light, Mix(SealLookOf(seal).middle, SealLookOf(seal).dark, 0.6f));
    // Taking the rim off the radius too keeps the rim equally wide around the curves.
    painter.Box(Inset(r, rim), radius - rim, kPlate, kPlateLow);
  });
}

// ---- marks

Picture Group(skin::card::Group group, int id) {
  // Both numbers go into the name: class 12 becomes "group 1 12". Inside this namespace Group
  // means this function, so the enum needs its full name.
  return FromEmblem(Numbered("group ", int(group)) + Numbered(" ", id),
                    [=](Painter& painter, Vector2 center, float size) {
                      skin::card::DrawGroup(painter, center, size, group, id);
                    });
}

Picture EmptyCard() {
  return FromDrawing("empty card", [](Painter& painter, Rect r) {
    float radius = r.width * 0.1f;
    painter.Box(r, radius, Rgb(0x05161A, 45));
    // The line is 1.4% of the width but never thinner than 2.5, which takes over below a width of
    // about 179.
    painter.Outline(r, radius, std::max(2.5f, r.width * 0.014f), Rgb(0x9FD0C6, 35), Rgb(0x9FD0C6, 20));
    painter.Icon(symbol::Star, r.Center(), r.width * 0.3f, Rgb(0x9FD0C6, 30));
  });
}

Picture NotOwnedVeil() {
  return FromDrawing("not owned", [](Painter& painter, Rect r) {
    // Borrows the small card's width and radius, so the veil's corners follow those of
    // SmallGround. The lock sits near the upper left corner and scales with the rest.
    float k = r.width / kSmall.width, radius = kSmall.radius * k;
    Vector2 lock{r.x + 36 * k, r.y + 38 * k};
    painter.Box(r, radius, Rgb(0x1B3F46, 74), Rgb(0x0C282E, 80));
    painter.Outline(r, radius, 3 * k, Rgb(0x4F8E8C, 80), Rgb(0x2C6066, 80));
    painter.Disc(lock, 27 * k, Rgb(0x0C282E, 90), Rgb(0x0C282E, 90));
    symbol::Draw(painter, symbol::Locked, lock, 32 * k, kMist, kMist, Rgb(0x0C282E));
  });
}

Picture Tick() {
  return FromEmblem("tick", [](Painter& painter, Vector2 center, float size) {
    // The shadow's offset of 3 is fixed, while the disc and its sign grow with the size.
    painter.Disc(center + Vector2{0, 3}, size / 2, kBlack.WithAlpha(0.4f), kBlack.WithAlpha(0.4f));
    painter.Disc(center, size / 2, kGreen, kGreenLow);
    painter.Icon(symbol::Yes, center, size * 0.57f, kWhite);
  });
}

Picture NewBanner() {
  return FromDrawing("new banner", [](Painter& painter, Rect r) {
    painter.Shadow({r.x, r.y + 3, r.width, r.height}, r.height / 2, 8, kBlack.WithAlpha(0.45f));
    painter.Box(r, r.height / 2, kCoral, kCoralLow);
  });
}

Picture Diamond(bool earned) {
  return FromEmblem(Numbered("diamond ", earned), [earned](Painter& painter, Vector2 center, float size) {
    painter.Icon(symbol::RoundWon, center, size, earned ? kBrass : Rgb(0x2C6066),
                 earned ? kBrassLow : Rgb(0x1B4D55));
  });
}

Picture Shade(bool above) {
  return FromDrawing(Numbered("shade ", above), [above](Painter& painter, Rect r) {
    // The clear end keeps the same colour and loses only its opacity, so the fade passes through
    // no other hue. The lower shade is a little denser than the upper one.
    Color top = Rgb(0x050F12, above ? 78 : 0), bottom = Rgb(0x050F12, above ? 0 : 88);
    painter.Fill(r, top, top, bottom, bottom);
  });
}

Picture PortraitRing() {
  return FromEmblem("portrait ring", [](Painter& painter, Vector2 center, float size) {
    float thickness = std::max(5.f, size * 0.045f);
    // The thin dark ring goes first, so the brass covers it where they overlap. At size 200 the
    // brass is 9 thick with radius 100, and the dark ring has radius 92.
    painter.Ring(center, size / 2 - thickness + 1, 3, kBlack.WithAlpha(0.45f), kBlack.WithAlpha(0.3f));
    painter.Ring(center, size / 2, thickness, kBrass, kBrassDark);
  });
}

// ---- paper

Picture CardPaper() {
  return FromDrawing("card paper", [](Painter& painter, Rect r) {
    constexpr float kRadius = 39, kShade = 14;
    Color clear = kBlack.WithAlpha(0), shade = kBlack.WithAlpha(0.35f);
    // The paper's colour at the height where the rounded corners end. For paper 390 high that is a
    // tenth of the way from kPaper to kPaperLow.
    Color belowEdge = Mix(kPaper, kPaperLow, kRadius / r.height);
    // This strip lies above the rectangle, on whatever the paper borders there.
    painter.Fill({r.x, r.y - kShade, r.width, kShade}, clear, clear, shade, shade);
    painter.Box(r, kRadius, kPaper, kPaperLow);
    // Covers the rounded upper corners of the box. It has to end in belowEdge, or a seam would
    // show where it meets the box's own gradient.
    painter.Fill({r.x, r.y, r.width, kRadius}, kPaper, kPaper, belowEdge, belowEdge);  // square corners above
  });
}

Picture SkillSheet() {
  return FromDrawing("skill sheet", [](Painter& painter, Rect r) {
    painter.Shadow({r.x, r.y + 14, r.width, r.height}, 28, 28, kShadow.WithAlpha(0.45f));
    // The same sheet 6 lower: what sticks out below the paper looks like its thickness.
    painter.Box({r.x, r.y + 6, r.width, r.height}, 28, kPaperEdge);
    painter.Box(r, 28, kPaper, kPaperLow);
    painter.Outline(Inset(r, 9), 20, 2, kPaperLine.WithAlpha(0.55f));
  });
}

Picture EmptySkill() {
  return FromEmblem("empty skill", [](Painter& painter, Vector2 center, float size) {
    // One small diamond on each side of the star, mirrored by the sign.
    for (float side : {-1.f, 1.f})
      painter.Icon(symbol::RoundWon, center + Vector2{side * size * 0.46f, 0}, size * 0.12f,
                   kPaperLine.WithAlpha(0.45f));
    painter.Icon(symbol::Star, center, size * 0.34f, kPaperLine.WithAlpha(0.55f));
  });
}

Picture SkillWash() {
  return FromDrawing("skill wash", [](Painter& painter, Rect r) {
    painter.Box(r, 16, kWhite.WithAlpha(0.3f));
    painter.Outline(r, 16, 3, kWhite.WithAlpha(0.9f));
  });
}

Picture Stamp() {
  return FromDrawing("stamp", [](Painter& painter, Rect r) {
    painter.Shadow({r.x, r.y + 3, r.width, r.height}, r.height / 2, 8, kBlack.WithAlpha(0.3f));
    // The grey has no hue, so the lower end only darkens and leaves the colour to the image.
    painter.Box(r, r.height / 2, kWhite, Rgb(0xBBBBBB));
  });
}

// ---- buffs

namespace {
struct BuffLook {
  Color light, top, bottom;
  char32_t sign;
};
}  // namespace

// In the order of Buff, whose value is the index: a new buff needs its row at the same position.
static constexpr BuffLook kBuffLooks[] = {{Rgb(0xA9E36C), kGreen, kGreenLow, U'⬆'},
                                          {Rgb(0xFF8A70), Rgb(0xEE7A62), Rgb(0xA82C2C), U'⬇'},
                                          {Rgb(0x9FF0C4), Rgb(0x62D3A2), Rgb(0x1F7F5C), symbol::Add},
                                          {Rgb(0xA8D6FF), Rgb(0x5AA9EA), Rgb(0x1F62B4), symbol::Clan}};

engine::Color BuffColor(Buff buff) {
  return kBuffLooks[int(buff)].light;
}

Picture BuffEmblem(Buff buff) {
  return FromEmblem(Numbered("buff ", int(buff)), [buff](Painter& painter, Vector2 center, float size) {
    const BuffLook& look = kBuffLooks[int(buff)];
    painter.Glow(center, size * 0.55f, look.bottom.WithAlpha(0.9f));
    // A larger, darker copy behind the sign serves as its edge. At size 200 it is 96 against 88
    // and sits 4 lower, so the edge is heavier below.
    painter.Icon(look.sign, center + Vector2{0, size * 0.02f}, size * 0.48f, Mix(look.bottom, kBlack, 0.6f));
    painter.Icon(look.sign, center, size * 0.44f, kWhite, look.light);
  });
}

Picture BuffDisc(Buff buff) {
  return FromEmblem(Numbered("buff disc ", int(buff)), [buff](Painter& painter, Vector2 center, float size) {
    const BuffLook& look = kBuffLooks[int(buff)];
    painter.Glow(center + Vector2{0, size * 0.07f}, size * 0.72f, kBlack.WithAlpha(0.7f));
    painter.Disc(center, size / 2, Rgb(0xFFFDF4), Rgb(0xDCE9CF));
    // Leaves a pale rim of 6% of the size, 6 at size 100. BuffAmount uses the same rim colours.
    painter.Disc(center, size * 0.44f, look.top, look.bottom);
  });
}

Picture BuffSign(Buff buff) {
  return Symbol(kBuffLooks[int(buff)].sign);
}

Picture BuffAmount() {
  return FromEmblem("buff amount", [](Painter& painter, Vector2 center, float size) {
    painter.Disc(center, size / 2, Rgb(0xFFFDF4), Rgb(0xDCE9CF));
    painter.Disc(center, size * 0.43f, kPlate, kPlateLow);
  });
}

// ---- items

namespace {
struct RarityLook {
  Color rim, rimLow, ground, groundLow;
};
}  // namespace

// The index is the rarity itself, with row 0 for the empty slot, so raising kRarities needs a new
// row here. Rarity is not checked and must lie between 0 and kRarities.
static constexpr RarityLook kRarityLooks[kRarities + 1] = {
    {kBrass, kBrassDark, Rgb(0x1B4D55), Rgb(0x0C282E)},
    {Rgb(0xE4E9E4), Rgb(0x74858A), Rgb(0x46A382), Rgb(0x164A40)},
    {kBrass, kBrassDark, Rgb(0x4886C0), Rgb(0x1B3A66)},
    {Rgb(0xFFF3C9), Rgb(0xD08A26), Rgb(0x8468C8), Rgb(0x3B2A70)}};

Picture ItemFrame(int rarity) {
  return FromDrawing(Numbered("item frame ", rarity), [rarity](Painter& painter, Rect r) {
    const RarityLook& look = kRarityLooks[rarity];
    float radius = r.width * 0.24f;
    painter.Box({r.x, r.y + 4, r.width, r.height}, radius, kBlack.WithAlpha(0.45f));
    painter.Box(r, radius, look.rim, look.rimLow);
    // At a width of 100 the ground lies 6 inside the rim, with a radius of 19.2 within one of 24.
    painter.Box(Inset(r, r.width * 0.06f), radius * 0.8f, look.ground, look.groundLow);
  });
}

Picture ItemLevel(int rarity) {
  return FromEmblem(Numbered("item level ", rarity), [rarity](Painter& painter, Vector2 center, float size) {
    painter.Disc(center, size / 2, kRarityLooks[rarity].rim, kRarityLooks[rarity].rimLow);
    painter.Disc(center, size * 0.42f, kPlate, kPlateLow);
  });
}

Picture ItemChosen() {
  return FromDrawing("item chosen", [](Painter& painter, Rect r) {
    // A negative inset grows the rectangle: an item 100 wide gets 7 more on each side. The box is
    // filled, so this picture belongs behind the ItemFrame, which leaves only the border visible.
    Rect around = Inset(r, -r.width * 0.07f);
    painter.Shadow(around, r.width * 0.3f, r.width * 0.16f, Rgb(0xFFD873, 85));
    painter.Box(around, r.width * 0.3f, Rgb(0xFFEDB5), Rgb(0xF0B84A));
  });
}

}  // namespace sprites
