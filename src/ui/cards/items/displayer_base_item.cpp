#include "ui/cards/items/displayer_base_item.hpp"

#include "data/items/item.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "system/images/async_sprite.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/items/item_sprites_library.hpp"

namespace zolvek::ui::collection::items {

static void ShowWithValue(TextParser& text, const std::string& key, int32_t value) {
  if (key.empty())
    text.SetHardText("");
  else
    text.ChangeDynamicTextWithoutKey(key, {std::to_string(value)});
}

void DisplayerBaseItem::FillWithItem(const AshvarKradel::item::BaseItem& item) {
  _icon->SetImage(item.SpriteURL());
  _cadre->SetSprite(ItemSpritesLibrary::Shared().GetDecoratorsForItem(item).Cadre);
  ShowWithValue(*_name, item.Name(), item.Value());
  ShowWithValue(*_description, item.Description(), item.Value());
}

DisplayerBaseItem* MakeBaseItem(engine::Parent parent, const engine::Place& place) {
  auto* item = engine::Make<DisplayerBaseItem>(parent, place, "item");
  float side = item->Owner()->Size().x, edge = side / 10, left = side / 2 - 440;
  item->_cadre = engine::Make<engine::Image>(item);
  item->_icon = MakeAsyncSprite(item, {edge, edge, -edge, -edge});
  item->_name =
      DynamicText(skin::Label(item, {left, side + 36, 880, 80}, type::League, {}, skin::Align::Center));
  item->_description = DynamicText(
      skin::Paragraph(item, {left, side + 120, 880, 120}, {engine::Font::Bold, 40, type::Name.color, 52}));
  return item;
}

}  // namespace zolvek::ui::collection::items
