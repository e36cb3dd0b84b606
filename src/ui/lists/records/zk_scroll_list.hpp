#pragma once
#include "engine/names.hpp"
#include "ui/lists/records/tamrisk_scroller.hpp"

class ZKScrollListContent;

// Keeps its record, and tells it when it is clicked.
class ZKListItem : public TamriskUI::ListItemBase {
 public:
  engine::Event<const engine::Value&> OnClicked;

  void SetData(const engine::Value& objectData) override { data = objectData; }
  const engine::Value& GetData() const { return data; }
  void OnClick(const engine::PointerEvent&) override { OnClicked(data); }

 protected:
  engine::Value data;
};

// Puts records into a scroller. Each loading throws when one of them is no table.
class ZKScrollList : public engine::Component {
 public:
  static constexpr const char* ON_ITEM_CLICK = "ON_ITEM_CLICK";
  enum class direction { vertical = 0, horizontal = 1 };

  // set in the scene
  engine::Ref<TamriskUI::TamriskScroller> listScroller;
  direction directionScrollerList = direction::vertical;
  bool outlineOptimization = false;  // outlines are off while the list is faster than the threshold
  float velocityThreshold = 10;

  void LoadData(engine::ValueList dataList, const std::vector<float>& sizes);
  void LoadData(engine::ValueList dataList);
  void LoadDataGrid(engine::ValueList dataList, float index);  // -1: where the list stands
  void JumpToIndex(const engine::InputField& jumpToInput);
  float GetCurrentIndex() const { return listScroller->GetCurrentIndex(); }
  void ListLoop();
  void OnScrolled(engine::Vector2 position);  // for the scroll view's changes

  void OnFirstFrame() override;
  void OnUpdate() override;

 private:
  void BeginLoading(const engine::ValueList& dataList);
  void ChooseScrollbar();

  engine::Ref<ZKScrollListContent> content;
};
