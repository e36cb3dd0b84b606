#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/object/scene_object.hpp"

namespace TamriskUI {

class TamriskScroller;

// Shows one record of a scroller after another.
class ListItemBase : public engine::Component {
 public:
  engine::Ref<TamriskScroller> Scroller;
  int ItemIndex = 0;   // in the scroller's pool
  int UID = -1;        // its place along the list; in a grid, its row
  int DataIndex = -1;  // its record
  bool Show = true;    // cleared, it is hidden unless it is the first or the last in view

  bool IsActive() const { return Owner()->IsActive(); }
  void SetIsActive(bool active) { Owner()->SetActive(active); }
  engine::SceneObject* MainRectTransform() const { return Owner(); }
  virtual void SetData(const engine::Value& /*objectData*/) {}
  virtual void CopyItem(const ListItemBase& listItem);

  // Each tells the scroller's callback of that kind.
  virtual void ItemSelected();
  virtual void ItemSelected(int arg);
  virtual void ItemSelected(float arg);
  virtual void ItemSelected(const std::string& arg);
};

}  // namespace TamriskUI
