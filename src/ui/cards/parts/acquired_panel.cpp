/*
 * Shows a buff, an item or a seal on one panel, with its picture at the left, its name beside it
 * and a longer text below. The three pictures share one place, so ShowIcon picks the one to see
 * and empties both texts before anything new is written. Items and seals are written here, while a
 * buff's icon holds the same two text parsers and is handed the buff. The panel is made inactive
 * and the Show methods don't activate it, so that is left to the caller.
 */
#include "ui/cards/parts/acquired_panel.hpp"

#include "data/items/item.hpp"
#include "engine/ui/canvas_group.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/cards/seals/seal_local_settings.hpp"

namespace zolvek::ui::card {

// The icon must be one of the three, as the loop compares owners; with another one, all three
// would be hidden.
void AcquiredPanel::ShowIcon(const engine::Component* icon) {
  for (engine::SceneObject* each : {_buffIcon->Owner(), _itemIcon->Owner(), _sealIcon->Owner()})
    each->SetActive(each == icon->Owner());
  _sealAcquiredLittleDescription->SetKeyToEmpty();
  _sealAcquiredBigDescription->SetKeyToEmpty();
}

void AcquiredPanel::Show(const BuffPointer& buff) {
  ShowIcon(_buffIcon.get());
  _buffIcon->Show(buff);
}

void AcquiredPanel::Show(const cardRetriever::ItemPointer& item) {
  ShowIcon(_itemIcon.get());
  _itemIcon->FillWithItem(item);
  _sealAcquiredLittleDescription->ChangeDynamicTextWithoutKey(item->Name());
  _sealAcquiredBigDescription->ChangeDynamicTextWithoutKey(item->Description(),
                                                           {std::to_string(item->PowerValue)});
}

void AcquiredPanel::ShowSeal(AshvarKradel::SealState seal) {
  auto& settings = engine::AssetLibrary::Current().Shared<datas::SealLocalSettings>();
  // This has to come before the texts are set, because it empties them. Below, only MYTHICAL fills
  // the big text, so for other seals it stays empty and doesn't keep the text of the item shown
  // before.
  ShowIcon(_sealIcon.get());
  _sealIcon->SetSprite(settings.GetCircleSeal(seal));
  _sealAcquiredLittleDescription->ChangeDynamicKeyAndLoad(settings.GetSealServerKey(seal));
  if (seal == AshvarKradel::SealState::MYTHICAL)
    _sealAcquiredBigDescription->ChangeDynamicKeyAndLoad("_SEAL_MYTHICAL_TEXT",
                                                         "Fait briller la carte, sans la renforcer.");
}

AcquiredPanel* MakeAcquiredPanel(Parent parent, const Place& place) {
  constexpr Place kIcon{0, 6, 104, 104};
  auto* panel = engine::Make<AcquiredPanel>(parent, place, "acquired");
  auto* icons = engine::Make<engine::CanvasGroup>(panel);
  icons->SetTakesTaps(false);
  panel->_buffIcon = MakeBuffItem(icons, kIcon);
  panel->_itemIcon = collection::items::MakeItemIcon(icons, kIcon);
  panel->_sealIcon = Layer(icons, kIcon);
  engine::Text* name = skin::Label(panel, {140, 6, 0, 104}, {engine::Font::Black, 46, palette::kInk});
  name->SetSmallest(0.7f);
  engine::Text* text = skin::Paragraph(panel, {0, 134}, {engine::Font::Medium, 34, palette::kSoftInk, 42});
  text->SetAlign(engine::Align::Left, engine::VerticalAlign::Top);
  text->SetSmallest(0.7f);
  // The buff's icon and the panel share these parsers, so a buff, an item and a seal replace one
  // another's words in the same two fields.
  panel->_sealAcquiredLittleDescription = panel->_buffIcon->_littleDescriptionParser = DynamicText(name);
  panel->_sealAcquiredBigDescription = panel->_buffIcon->_bigDescriptionParser = DynamicText(text);
  panel->Owner()->SetActive(false);
  return panel;
}

}  // namespace zolvek::ui::card
