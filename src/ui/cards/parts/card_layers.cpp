/*
 * Builds the pictures, numbers and names that card views are stacked from, and recolours those
 * that follow the card's seal. SealLayers remembers an image together with the function that gives
 * its picture for a seal, so Wear can repaint them all in one pass. The extra dice marker is made
 * hidden, and ShowExtraDice turns it on and off.
 */
#include "ui/cards/parts/card_layers.hpp"

#include "skin/palette.hpp"

namespace zolvek::ui::card {

engine::Image* Layer(Parent parent, const Place& place, sprites::Picture sprite) {
  auto* image = engine::Make<engine::Image>(parent, place);
  image->SetSprite(std::move(sprite));
  image->SetTakesTaps(false);
  return image;
}

engine::Text* Figure(Parent parent, const Place& place, float size) {
  engine::Text* text =
      skin::Label(parent, place, {engine::Font::Black, size, palette::kIvory}, {}, engine::Align::Center);
  text->SetSmallest(0.5f);
  return text;
}

engine::Text* CardName(Parent parent, const Place& place, engine::Font font, float size) {
  engine::Text* text = skin::Label(parent, place, {font, size, palette::kIvory}, {}, engine::Align::Center);
  text->SetShadow(palette::kShadow.WithAlpha(0.6f), size / 18);
  text->SetEdge(palette::kShadow.WithAlpha(0.6f), size / 16);
  return text;
}

// The new layer gets the picture of the seal worn now, so layers may be added before or after
// Wear.
engine::Image* SealLayers::Add(Parent parent, const Place& place, Look look) {
  engine::Image* image = Layer(parent, place, look(int(_worn)));
  _layers.emplace_back(image, look);
  return image;
}

// Only the badge is kept for repainting; the number on it is returned for the caller to fill.
engine::Text* SealLayers::AddLevel(Parent parent, const Place& place) {
  return Figure(Add(parent, place, sprites::LevelBadge), {}, place.w * 0.48f);
}

void SealLayers::Wear(AshvarKradel::SealState seal) {
  _worn = seal;
  for (auto& [image, look] : _layers) image->SetSprite(look(int(seal)));
}

engine::Text* MakeExtraDice(Parent parent, const Place& place) {
  engine::Text* text = Figure(parent, place, place.h * 0.72f);
  text->SetEdge(palette::kShadow.WithAlpha(0.7f), place.h / 16);
  text->SetAlign(engine::Align::Right);
  text->SetSmallest(0);
  text->Owner()->SetActive(false);
  return text;
}

// A count of 2 gives "+2" and the die. At 0 or below the marker is hidden and keeps its old text.
void ShowExtraDice(engine::Text& marker, int32_t count) {
  marker.Owner()->SetActive(count > 0);
  if (count > 0) marker.SetText("+" + std::to_string(count) + " <sprite name=die>");
}

}  // namespace zolvek::ui::card
