#include "modes/survival/page/deck_displayer.hpp"

#include "engine/layout/layout_group.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::survival {

void DeckCard::Build(int32_t number) {
  _number->SetText(std::to_string(number));
}

static DeckCard* BuildDeckCard(engine::Parent row) {
  engine::Shape* face = skin::Surface(row, {0, 0, 192, 269}, look::Field);
  auto* card = engine::Add<DeckCard>(face);
  card->_number = skin::Label(face, {}, type::League, {}, engine::Align::Center);
  return card;
}

void DeckDisplayer::Build(const std::vector<int32_t>& numbers) {
  FillRows(Owner(), numbers, BuildDeckCard);
}

DeckDisplayer* MakeDeckDisplayer(engine::Parent parent) {
  auto* row = engine::Make<engine::HorizontalLayout>(parent, {}, "deck");
  row->SetAlignment({0.5f, 0.5f});
  row->SetSpacing(14);
  return engine::Add<DeckDisplayer>(row);
}

}  // namespace zolvek::ui::survival
