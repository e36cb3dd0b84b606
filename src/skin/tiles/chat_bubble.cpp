/*
 * Builds the bubble of a chat message and fits it to its words. MakeChatBubble creates the parts
 * with provisional places. The texts must be set before Arrange, which measures them, picks look
 * and colours for the speaker, moves the box to its side of the row and returns the height that
 * the row needs.
 */
#include "skin/tiles/chat_bubble.hpp"

#include <algorithm>
#include <cmath>

#include "skin/palette.hpp"

namespace skin {

using namespace palette;

static constexpr float kBubbleSide = 30, kBubbleHead = 60, kBubbleFoot = 22, kBubbleButtons = 84;

// Paints the bubble 5 smaller on each side over a brass box, so the brass stays visible as a rim.
// The recipe is a template argument because a recipe is a plain function without room for data.
template <engine::Recipe bubble>
static void DrawRimmed(engine::Painter& painter, engine::Rect r, engine::State state) {
  constexpr float kRim = 5, kCorner = 33;
  painter.Box(r, kCorner, kBrassLow, Rgb(0xC98F37));
  // Makes the brass's lower corner on the speaker's side almost square: right for the player, left
  // for others.
  float x = bubble == look::OwnBubble ? r.width - kCorner : 0;
  painter.Box({x, r.height - kCorner, kCorner, kCorner}, 3, Rgb(0xC98F37));
  bubble(painter, {kRim, kRim, r.width - 2 * kRim, r.height - 2 * kRim}, state);
}

float ChatBubble::Arrange(bool own, bool request) const {
  constexpr engine::Recipe kLooks[2][2] = {{look::OtherBubble, DrawRimmed<look::OtherBubble>},
                                           {look::OwnBubble, DrawRimmed<look::OwnBubble>}};
  box->SetRecipe(kLooks[own][request]);
  sender->SetColor(own ? kBrass : kRedInk);
  age->SetColor(own ? kMist : kSoftInk);
  body->SetColor(own ? kIvory : kInk);
  buttons->SetActive(request);

  // The limit comes from the row, not from the box, whose width is about to change. A row 1000
  // wide allows words of 760.
  float room = box->Owner()->Parent()->Size().x, widest = room * 0.82f - 2 * kBubbleSide;
  float ageWidth = std::ceil(age->PreferredWidth()) + kBubbleSide;
  // Sender and age share the first line, so a short message still has to be as wide as both.
  float wanted = std::ceil(std::max(body->PreferredWidth(), sender->PreferredWidth() + ageWidth)) + 1;
  // Requests take the full width. The height is measured only now, as it depends on where the
  // lines break.
  float words = request ? widest : std::min(wanted, widest), lines = std::ceil(body->PreferredHeight(words));
  float width = words + 2 * kBubbleSide;
  // Words 80 high give 162, or 268 with the buttons and one more foot.
  float height = kBubbleHead + lines + kBubbleFoot + (request ? kBubbleButtons + kBubbleFoot : 0);

  engine::SceneObject* bubble = box->Owner();
  // Both anchors are the same upper corner, so the offsets alone give the size, and the player's
  // bubble grows to the left.
  bubble->SetAnchors({float(own), 1}, {float(own), 1});
  bubble->SetOffsets({own ? -width : 0, -height}, {own ? 0 : width, 0});
  engine::SetPlace(sender->Owner(), {kBubbleSide, 18, -kBubbleSide - ageWidth, 40});
  engine::SetPlace(body->Owner(), {kBubbleSide, kBubbleHead, -kBubbleSide, lines + 1});
  engine::SetPlace(buttons, {kBubbleSide, kBubbleHead + lines + 16, -kBubbleSide, kBubbleButtons});
  return height;
}

ChatBubble MakeChatBubble(Parent row) {
  ChatBubble bubble;
  bubble.box = Surface(row, {0, 0, row.object->Size().x * 0.82f, 200}, look::OtherBubble);
  bubble.sender = Label(bubble.box, {}, {engine::Font::Black, 28});
  bubble.sender->SetSmallest(0.7f);
  bubble.age = Label(bubble.box, {kBubbleSide, 18, -kBubbleSide, 40}, type::Smallest, {}, Align::Right);
  bubble.body = Paragraph(bubble.box, {}, type::Chat, {}, Align::Left);
  bubble.body->SetSmallest(0);
  bubble.buttons = engine::Group(bubble.box, {kBubbleSide, 0, -kBubbleSide, kBubbleButtons}, "buttons");
  return bubble;
}

}  // namespace skin
