#pragma once
#include "collection/detail/items/item_views.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/screens/popups/popup_base.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::collection::card::overview {

struct InfosPopupCostSlotImage {
  ServerKey Content;
  TextVariables ContentVariables;
  items::ItemPointer Item;  // none: no picture
  std::vector<AshvarKradel::Price> Price;
  bool IsCost = false;  // else they are gains
  ServerKey Approve;
  engine::Callback<> OnApprove;
};

// A question about items, with their picture and with what they bring or cost.
class SlotImagePopupApprove : public popup::PopupBase {
 public:
  // set in the scene
  engine::Ref<items::LightweightDisplayerItem> _image;
  engine::Ref<TextParser> _content, _approveLabel;
  engine::Ref<engine::Shape> _approveFace;
  items::PriceSlots _slots;

  void Ask(InfosPopupCostSlotImage infos);
  void Approve();

 private:
  engine::Callback<> _onApprove;
};

SlotImagePopupApprove* MakeSlotImagePopupApprove(engine::Parent page);

}  // namespace zolvek::ui::collection::card::overview
