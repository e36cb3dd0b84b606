#include "collection/detail/items/slot_image_popup_approve.hpp"

#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups/double_tap_guard.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/items/lightweight_displayer_item.hpp"

namespace zolvek::ui::collection::card::overview {

static constexpr engine::Place kWordsUnderPicture{56, 370, -56, 190}, kWordsAlone{56, 130, -56, 430};

void SlotImagePopupApprove::Ask(InfosPopupCostSlotImage infos) {
  _image->Owner()->SetActive(bool(infos.Item));
  if (infos.Item) _image->FillWithItem(infos.Item);
  engine::SetPlace(_content->Owner(), infos.Item ? kWordsUnderPicture : kWordsAlone);
  _content->ChangeDynamicKeyAndLoad(infos.Content, infos.ContentVariables);
  _slots.Show(infos.Price, infos.IsCost ? "-" : "x");
  _approveLabel->ChangeDynamicKeyAndLoad(infos.Approve);
  _approveFace->SetRecipe(infos.IsCost ? look::GreenButton : look::RedButton);  // red where an item is lost
  _onApprove = std::move(infos.OnApprove);
  Open();
}

void SlotImagePopupApprove::Approve() {
  system::sounds::PlayClick();
  Close();
  std::exchange(_onApprove, {})();
}

SlotImagePopupApprove* MakeSlotImagePopupApprove(engine::Parent page) {
  auto [paper, frame] = MakeInnerPopup(page, {.height = 900});
  auto* popup = engine::Add<SlotImagePopupApprove>(page);
  popup->_canvasSceneObject = frame->Owner();
  frame->Owner()->SetName("question");
  popup->_image = items::MakeItemIcon(paper, {350, 124, 220, 220});
  popup->_content = DynamicText(skin::Paragraph(paper, kWordsAlone, type::PopupText));
  popup->_slots = items::MakePriceSlots(paper, {56, 588, -56, 64});
  skin::MakeButton(paper, {56, 708, 388, 136}, skin::Kind::Paper, {"_ANNULER", "Annuler"})
      ->_clicked.Add(frame, &ScreenFrame::Leave);
  skin::PushButton approve = skin::MakeButton(paper, {476, 708, 388, 136}, skin::Kind::Green);
  approve->_clicked.Add(popup, &SlotImagePopupApprove::Approve);
  ui::popup::GuardAgainstDoubleTap(approve->Owner());
  popup->_approveFace = approve->Owner()->Get<engine::Shape>();
  popup->_approveLabel = DynamicText(approve.text);
  return popup;
}

}  // namespace zolvek::ui::collection::card::overview
