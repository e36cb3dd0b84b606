#pragma once
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"

namespace AshvarKradel::item {
class BaseItem;
}

namespace zolvek::ui::collection::items {

// An item of the catalogue: its picture in the frame of its rarity, its name and what it does.
class DisplayerBaseItem : public engine::Component {
 public:
  // set in the template
  engine::Ref<AsyncSprite> _icon;
  engine::Ref<engine::Image> _cadre;
  engine::Ref<TextParser> _name, _description;

  void FillWithItem(const AshvarKradel::item::BaseItem& item);
  void Show() { Owner()->SetActive(true); }
  void Hide() { Owner()->SetActive(false); }
};

// The place is the picture's square; the words stand in the 240 below it.
DisplayerBaseItem* MakeBaseItem(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::collection::items
