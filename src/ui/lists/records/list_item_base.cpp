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
  if (Scroller) Scroller->ItemSelected(this);
}

void ListItemBase::ItemSelected(int arg) {
  if (Scroller) Scroller->ItemSelected(this, arg);
}

void ListItemBase::ItemSelected(float arg) {
  if (Scroller) Scroller->ItemSelected(this, arg);
}

void ListItemBase::ItemSelected(const std::string& arg) {
  if (Scroller) Scroller->ItemSelected(this, arg);
}

}  // namespace TamriskUI
