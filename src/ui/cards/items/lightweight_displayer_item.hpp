#pragma once
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "ui/cards/catalogue/equipped_item.hpp"

namespace zolvek::ui::collection::items {

// The icon of an owned item: its picture in the frame of its rarity, and its level.
class LightweightDisplayerItem : public engine::Component {
 public:
  engine::Event<const cardRetriever::ItemPointer&> OnSelectItem;

  // set in the template
  engine::Ref<AsyncSprite> _icon;
  engine::Ref<engine::Image> _iconActivation, _levelBackground, _cadre, _selectBackground;
  engine::Ref<engine::Text> _level;

  void FillWithItem(cardRetriever::ItemPointer item);
  void Show() { Owner()->SetActive(true); }
  void Hide() { Owner()->SetActive(false); }
  void SetAsSelected();
  void SetAsUnselected();
  void SelectItem();
  // A glow around it, for while it acts in a fight. Disabled until then.
  engine::Image* IconActivation() const;

 private:
  cardRetriever::ItemPointer _item;
};

// The place is square, and of any size.
LightweightDisplayerItem* MakeItemIcon(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::collection::items
