/*
 * Draws a portrait from the card's id and class until the server's picture has loaded over it.
 * Show starts the loader, OnLoaded tells whether the picture came at once or later, and OnDraw
 * stops drawing when _isCovered is set. A ready sprite skips the drawing altogether. The factories
 * must set _loader, which the Show methods and Clear use unchecked.
 */
#include "ui/cards/parts/card_picture.hpp"

#include "engine/base/number_text.hpp"
#include "skin/tiles/round_image.hpp"
#include "system/images/async_sprite.hpp"
#include "ui/cards/catalogue/card_info.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::ui::card {

// The drawing stays for this long after loading, since the picture above it is still partly
// see-through while it fades in.
static constexpr double kFadeIsOver = 0.25;  // seconds

void CardPicture::Show(const char* category, const std::string& cardId, int32_t version, int32_t classId) {
  // A cover still waiting from the card before would otherwise hide this card's drawing before its
  // own picture is there.
  _covering.Stop();
  Change(_id, engine::ParseInt(cardId).value_or(0));
  Change(_classId, classId);
  Change(_isCovered, false);
  // SetImage can call OnLoaded before it returns. The flag is up only during that call, which is
  // how OnLoaded knows a picture that needs no fade.
  _isAsking = true;
  _loader->SetImage(category, cardId + ".png", version, "png", {this, &CardPicture::OnLoaded});
  _isAsking = false;
}

void CardPicture::Show(const char* category, const CardInfoBase& card) {
  Show(category, card.Id, card.Version, IdOfAgregat(card.Agregats, cardRetriever::AgregatType::CLASS));
}

// Clear marks the portrait as covered, so if the loader refuses the sprite, no drawing of the
// former card comes back.
void CardPicture::Show(std::shared_ptr<engine::Sprite> sprite) {
  Clear();
  if (!_loader->SetImage(std::move(sprite))) return;
  _loader->Owner()->SetActive(true);
  _loader->ImageComponent()->SetEnabled(true);
}

void CardPicture::Clear() {
  _covering.Stop();
  _loader->Free();
  Change(_isCovered, true);
}

void CardPicture::OnLoaded(int, int) {
  if (_isAsking)  // it was in memory, and doesn't fade
    Change(_isCovered, true);
  else
    _covering = StartRoutine(CoverAfterFade());
}

engine::Routine CardPicture::CoverAfterFade() {
  co_await engine::RealSeconds(kFadeIsOver);
  Change(_isCovered, true);
}

void CardPicture::OnDraw(engine::Painter& painter, engine::Rect own) {
  if (_isCovered) return;
  GreyLook look(painter, _grey, _opacity);
  (_round ? skin::card::DrawRoundPortrait : skin::card::DrawPortrait)(painter, own, _id, _classId);
}

CardPicture* MakeCardPicture(Parent parent, const Place& place) {
  auto* picture = engine::Make<CardPicture>(parent, place, "picture");
  picture->_loader = MakeAsyncSprite(picture);
  return picture;
}

CardPicture* MakeRoundPortrait(Parent parent, const Place& place) {
  engine::SceneObject* portrait = engine::Group(parent, place, "portrait");
  auto* picture = engine::Make<CardPicture>(portrait, {3, 3, -3, -3}, "picture");
  auto* disc = engine::Make<skin::RoundImage>(picture);
  disc->_cutAbove = 0.33f;
  picture->_loader = engine::Add<AsyncSprite>(disc);
  picture->_round = true;
  // Made last, so that the ring lies over the edge of the picture, which is set in by 3 on all
  // sides.
  Layer(portrait, {}, sprites::PortraitRing());
  return picture;
}

}  // namespace zolvek::ui::card
