#include "ui/cards/items/lightweight_displayer_item.hpp"

#include "data/items/item.hpp"
#include "engine/controls/button.hpp"
#include "skin/symbols.hpp"
#include "system/images/async_sprite.hpp"
#include "ui/cards/items/item_sprites_library.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/cards/parts/scale_to_fit.hpp"

namespace zolvek::ui::collection::items {

void LightweightDisplayerItem::FillWithItem(cardRetriever::ItemPointer item) {
  _item = std::move(item);
  _icon->SetImage(_item->SpriteUrl());
  _level->SetText(std::to_string(_item->Level));
  const ItemDecorators& decorators = ItemSpritesLibrary::Shared().GetDecoratorsForItem(*_item);
  _levelBackground->SetSprite(decorators.LevelBackground);
  _cadre->SetSprite(decorators.Cadre);
  SetAsUnselected();
}

void LightweightDisplayerItem::SetAsSelected() {
  _selectBackground->SetEnabled(true);
}

void LightweightDisplayerItem::SetAsUnselected() {
  _selectBackground->SetEnabled(false);
}

void LightweightDisplayerItem::SelectItem() {
  if (auto item = _item) OnSelectItem(item);
}

engine::Image* LightweightDisplayerItem::IconActivation() const {
  return _iconActivation.get();
}

LightweightDisplayerItem* MakeItemIcon(engine::Parent parent, const engine::Place& place) {
  using namespace ::zolvek::ui::card;
  auto* item = engine::Make<LightweightDisplayerItem>(parent, place, "item");
  engine::SceneObject* icon = AddScaleToFit(item, {96, 96})->_content.get();
  item->_selectBackground = Layer(icon, {}, sprites::ItemChosen());
  item->_iconActivation = Layer(icon, {}, sprites::ItemChosen());
  item->_selectBackground->SetEnabled(false);
  item->_iconActivation->SetEnabled(false);
  item->_cadre = Layer(icon, {}, sprites::ItemFrame(0));
  item->_cadre->SetTakesTaps(true);
  engine::Image* placeholder = Layer(icon, Around(48, 48, 36), sprites::Symbol(symbol::Star));
  placeholder->SetOpacity(0.5f);
  item->_icon = MakeAsyncSprite(icon, {8, 8, -8, -8});
  item->_icon->loadingBackground = placeholder->Owner();
  float disc = place.w < 200 ? 42 : 28;  // on a small item the level takes more room, to be read
  item->_levelBackground = Layer(icon, Around(83, 83, disc), sprites::ItemLevel(0));
  item->_level = Figure(item->_levelBackground.get(), {}, disc * 0.62f);
  engine::Add<engine::Button>(item)->_clicked.Add(item, &LightweightDisplayerItem::SelectItem);
  return item;
}

}  // namespace zolvek::ui::collection::items
