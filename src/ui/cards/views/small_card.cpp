/*
 * Builds the small card for grids and decks, and switches it between a face and an empty place.
 * Both kinds of Show go through ShowFace and then set every mark, so a view that is used again
 * keeps nothing of the card before. Sizes are those of a card 235 wide; the fit scales them, and
 * OnLayout corrects the name for that scale.
 */
#include "ui/cards/views/small_card.hpp"

#include "skin/palette.hpp"
#include "ui/cards/parts/card_picture.hpp"
#include "ui/cards/parts/scale_to_fit.hpp"

namespace zolvek::ui::card {

static constexpr float kNameSize = 27, kSmallestName = 24, kLargestName = 40;

void SmallCard::ShowFace(const std::string& name, int32_t level, SealState seal) {
  _card->SetActive(true);
  _empty->SetActive(false);
  _name->SetText(name);
  _level->SetText(std::to_string(level));
  SetSeal(seal);
}

void SmallCard::Show(const CardInfo& card) {
  ShowFace(card.CardName, card.Level, card.SealState);
  _picture->Show("shibi", card);
  // A CardInfo is shown as owned, not new and not in the deck, whatever the view showed before.
  SetOwned(true);
  SetNew(false);
  SetExtraDice(card.FightAmountInfo.ExtraDiceAmount);
  SetInDeck(false);
}

void SmallCard::Show(const cardRetriever::CardInfos& row) {
  ShowFace(row.CardName, row.Level, row.SealState);
  _picture->Show("shibi", row.CardId, row.Version,
                 IdOfAgregat(row.Agregats, cardRetriever::AgregatType::CLASS));
  SetOwned(row.IsCardOwned);
  SetNew(row.IsCardNew);
  // The banner and the dice share one place at the top, so a new card shows no dice.
  SetExtraDice(row.IsCardNew ? 0 : row.NumberOfExtraDice);
  SetInDeck(row.IsCardInDeck);
}

void SmallCard::ShowEmpty() {
  _picture->Clear();
  _card->SetActive(false);
  _empty->SetActive(true);
}

void SmallCard::SetOwned(bool isOwned) {
  _veil->SetActive(!isOwned);
  // Hides the object around the level, not just its number.
  _level->Owner()->Parent()->SetActive(isOwned);
  _name->SetColor(isOwned ? palette::kIvory : palette::kMist);
}

// The name doesn't shrink with the card.
void SmallCard::OnLayout() {
  // At scale 0.8 the size becomes 24 / 0.8 = 30, which looks like 24. At full scale the lower
  // limit of 27 holds; below 0.6 the upper limit of 40 does, and from there on the name shrinks
  // too.
  float size = std::clamp(kSmallestName / _fit->Scale(), kNameSize, kLargestName);
  // The present colour is passed on, since SetOwned may have dimmed it.
  if (size != _name->Style().size) _name->SetStyle({engine::Font::Heavy, size, _name->GetColor()});
}

SmallCard* MakeSmallCard(Parent parent, const Place& place) {
  auto* view = engine::Make<SmallCard>(parent, place, "small card");
  engine::Add<engine::Graphic>(view);
  view->_fit = AddScaleToFit(view, {235, 329});
  view->_empty = Layer(view->_fit->_content.get(), {}, sprites::EmptyCard())->Owner();
  engine::SceneObject* card = engine::Group(view->_fit->_content.get());
  view->_card = card;

  view->_sealLayers.Add(card, {}, sprites::SmallGround);
  view->_picture = MakeCardPicture(card, {7, 7, -7, -7});
  Layer(card, {7, 204, -7, -7}, sprites::Shade(false));
  view->_sealLayers.Add(card, {}, sprites::SmallFrame);
  view->_veil = Layer(card, {}, sprites::NotOwnedVeil())->Owner();
  view->_name = CardName(card, {14, 268, -14, 52}, engine::Font::Heavy, kNameSize);
  view->_level = view->_sealLayers.AddLevel(card, Around(30, 32, 67));
  view->_extraDice = MakeExtraDice(card, {100, 16, 120, 46});
  view->_inDeckMark = Layer(card, Around(203, 250, 42), sprites::Tick())->Owner();
  view->_isNewBanner = Layer(card, {86, 16, 134, 42}, sprites::NewBanner())->Owner();
  skin::Label(view->_isNewBanner.get(), {8, 0, -8, 0}, {engine::Font::Black, 26, palette::kWhite},
              {"_CARD_NEW", "Nouveau"}, engine::Align::Center);
  view->ShowEmpty();
  return view;
}

}  // namespace zolvek::ui::card
