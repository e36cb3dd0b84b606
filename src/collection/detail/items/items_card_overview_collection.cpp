#include "collection/detail/items/items_card_overview_collection.hpp"

#include "collection/detail/items/item_actions.hpp"
#include "skin/cards/card_panel.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/symbols.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/usual.hpp"
#include "ui/cards/items/item_sprites_library.hpp"
#include "ui/cards/items/lightweight_displayer_item.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::ui::collection::card::overview {

// An item's tag says where it stands, not the slot's number.
void ItemsCardOverviewCollection::Build(const cardRetriever::CardInfos& cardInfos, ItemActions* actions) {
  _actions = actions;
  _actions->SetCard(cardInfos.CardId);
  auto& schemas = system::Get<AshvarKradel::item::IItemService>()->Slots();
  auto unplaced = cardInfos.Items;
  for (size_t i = 0; i < _slots.size(); ++i) {
    _slots[i].whole->SetActive(i < schemas.size());
    if (i >= schemas.size()) continue;
    auto fitting =
        std::ranges::find_if(unplaced, [&](auto& one) { return one.Item->HasTag(schemas[i].Tag); });
    bool isEmpty = fitting == unplaced.end();
    _slots[i].empty->SetActive(isEmpty);
    _slots[i].change->SetActive(!isEmpty);
    _slots[i].displayer.Build(isEmpty ? nullptr : fitting->Item);
    if (!isEmpty) unplaced.erase(fitting);
  }
}

void ItemsCardOverviewCollection::AnimatePulseOnEmptySlot() {
  for (SlotView& slot : _slots)
    if (slot.displayer.IsEmpty()) slot.pulse->Animate();
}

void ItemsCardOverviewCollection::ChangeItem(size_t slot) {
  system::sounds::PlayClick();
  _actions->OpenItemList(system::Get<AshvarKradel::item::IItemService>()->Slots().at(slot));
}

void ItemsCardOverviewCollection::UpgradeItem(const items::ItemPointer& item) {
  system::sounds::PlayClick();
  _actions->ShowItemInformations(item);
}

static ItemsCardOverviewCollection::SlotView MakeItemSlot(ItemsCardOverviewCollection* panel, size_t index) {
  constexpr engine::Place kItem{28, 66, 256, 256}, kWords{312, 96, -24, 160}, kButton{338, 272, 260, 84};
  engine::SceneObject* slot =
      skin::Surface(panel, {36, 132 + 424 * float(index), -36, 396}, look::Row)->Owner();
  slot->SetName("slot " + std::to_string(index + 1));
  engine::Callback<> change{panel, [panel, index] { panel->ChangeItem(index); }};

  engine::SceneObject* empty = engine::Group(slot);
  engine::Image* frame =
      ui::card::Layer(empty, kItem, items::ItemSpritesLibrary::Shared().GetDefaultDecorators().Cadre);
  frame->SetTakesTaps(true);
  frame->Owner()->SetName("empty");
  engine::Add<engine::Button>(frame)->_clicked.Add(change);
  skin::Paragraph(empty, kWords, type::PanelText, {"_ITEMS_EMPTY_SLOT", "Emplacement libre"});
  engine::Image* sign = ui::card::Layer(frame, ui::card::Around(128, 128, 96), sprites::Symbol(symbol::Add));
  sign->SetColor(palette::kBrass);
  skin::MakeButton(empty, kButton, skin::Kind::Felt, {"_CHOOSE", "Choisir"})->_clicked.Add(change);

  items::ItemDisplayer item{
      items::MakeItemIcon(slot, kItem),
      DynamicText(skin::Label(slot, {304, 40, -16, 56}, type::Tab, {}, skin::Align::Center)),
      DynamicText(skin::Paragraph(slot, kWords, type::Second))};
  item._icon->OnSelectItem.Add(panel, &ItemsCardOverviewCollection::UpgradeItem);
  skin::PushButton other =
      skin::MakeButton(slot, kButton, skin::Kind::Felt, {"_COLLECTION_CHANGE", "Changer"});
  other->_clicked.Add(change);
  return {slot, empty, other->Owner(), item, usual::Swell(sign->Owner(), 1.3f, 0.9f)};
}

ItemsCardOverviewCollection* MakeItemsPanel(engine::Parent parent) {
  auto* panel = engine::Add<ItemsCardOverviewCollection>(skin::MakeCardPanel(parent));
  panel->Owner()->SetName("items");
  skin::Label(panel, {32, 24, -32, 80}, type::PanelTitle, {"_ITEMS_TITLE", "Objets"}, skin::Align::Center);
  panel->_slots = {MakeItemSlot(panel, 0), MakeItemSlot(panel, 1)};
  return panel;
}

}  // namespace zolvek::ui::collection::card::overview
