#pragma once
#include "data/player/seal_stock.hpp"
#include "system/names.hpp"
#include "ui/cards/buffs/buff_item.hpp"
#include "ui/cards/items/lightweight_displayer_item.hpp"

namespace zolvek::ui::card {

// Takes the place of a card's skills, and tells what one of its buffs or items is.
class AcquiredPanel : public engine::Component {
 public:
  // set in the template
  engine::Ref<BuffItem> _buffIcon;
  engine::Ref<engine::Image> _sealIcon;
  engine::Ref<collection::items::LightweightDisplayerItem> _itemIcon;
  engine::Ref<TextParser> _sealAcquiredLittleDescription, _sealAcquiredBigDescription;

  void Show(const BuffPointer& buff);
  void Show(const cardRetriever::ItemPointer& item);
  void ShowSeal(AshvarKradel::SealState seal);  // one without a buff

 private:
  void ShowIcon(const engine::Component* icon);
};

AcquiredPanel* MakeAcquiredPanel(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::card
