#include "collection/detail/items/item_views.hpp"

#include "data/items/item.hpp"
#include "engine/layout/layout_group.hpp"
#include "skin/cards/card_sprites.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/items/lightweight_displayer_item.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/widgets/currency_to_icon_library.hpp"

namespace zolvek::ui::collection::items {

static void ShowItemText(TextParser& text, const std::string& key, int32_t power) {
  if (key.empty())
    text.SetHardText("");
  else
    text.ChangeDynamicKeyAndLoad(key, key, {std::to_string(power)});
}

void ItemDisplayer::Build(ItemPointer item) {
  DisplayedItem = std::move(item);
  _icon->Owner()->SetActive(!IsEmpty());
  if (!IsEmpty()) _icon->FillWithItem(DisplayedItem);
  const auto& shown = IsEmpty() ? AshvarKradel::item::Item::EMPTY : *DisplayedItem;
  ShowItemText(*_name, shown.Name(), shown.PowerValue);
  if (_description) ShowItemText(*_description, shown.Description(), shown.PowerValue);
}

void PriceSlots::Show(const std::vector<AshvarKradel::Price>& prices, const char* before,
                      const char* after) const {
  for (size_t i = 0; i < _slots.size(); ++i) {
    if (i >= prices.size()) {
      _slots[i].Deactivate();
      continue;
    }
    _slots[i].SetTextAndSprite(
        before + std::to_string(prices[i].Amount) + after,
        ::zolvek::controller::CurrencyIcons().GetSpriteFromCurrency(int(prices[i].Currency)));
    _slots[i].Activate();
  }
}

PriceSlots MakePriceSlots(engine::Parent parent, const engine::Place& place, int count, float align) {
  auto* line = engine::Make<engine::HorizontalLayout>(parent, place, "prices");
  line->SetAlignment({align, 0.5f});
  line->SetSpacing(16);
  PriceSlots prices;
  for (int i = 0; i < count; ++i) {
    engine::SceneObject* slot = ui::card::Layer(line, {0, 0, 200, 64}, sprites::Plate(0))->Owner();
    engine::Text* amount = skin::Label(slot, {68, 0, -16, 0}, type::Name, {}, skin::Align::Center);
    amount->SetSmallest(0.7f);  // for six digits
    prices._slots.push_back({{slot, amount}, ui::card::Layer(slot, {16, 8, 48, 48})});
  }
  return prices;
}

}  // namespace zolvek::ui::collection::items
