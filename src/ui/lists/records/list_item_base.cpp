#include "ui/lists/records/list_item_base.hpp"

#include "ui/lists/records/tamrisk_scroller.hpp"

namespace TamriskUI {

void ListItemBase::CopyItem(const ListItemBase& listItem) {
  Show = listItem.Show;
  ItemIndex = listItem.ItemIndex;
  DataIndex = listItem.DataIndex;
  UID = listItem.UID;
  Scroller = listItem.Scroller;
}

void ListItemBase::ItemSelected() {
  if (Scroller) Scroller->itemSelected(this);
}

void ListItemBase::ItemSelected(int arg) {
  if (Scroller) Scroller->itemSelectedInt(this, arg);
}

void ListItemBase::ItemSelected(float arg) {
  if (Scroller) Scroller->itemSelectedFloat(this, arg);
}

void ListItemBase::ItemSelected(const std::string& arg) {
  if (Scroller) Scroller->itemSelectedString(this, arg);
}

}  // namespace TamriskUI
