#pragma once
#include "collection/page/collection_order.hpp"
#include "collection/page/sheet.hpp"
#include "engine/names.hpp"

namespace skin {
class Tabs;
}

namespace zolvek::ui::collection::card {

// The chosen filters, one of each kind at most, and their chips. A tap on a chip gives its filter up.
class FilterButton : public engine::Component {
 public:
  engine::Event<> OnFiltersChanged;
  engine::Event<FilterKind> OnKindWanted;  // by the chip that stands for a kind without a filter
  engine::Ref<engine::ScrollView> _chips;  // set in the scene

  const FilterOptions& Chosen() const { return _listFilterOption; }  // the oldest first
  bool IsOptionChoosen(FilterOption option) const { return std::ranges::count(_listFilterOption, option); }
  std::optional<FilterOption> GetChoosenFilterOption(FilterKind kind) const;
  void ChooseFilterOption(FilterOption option);  // in place of its kind's; one that is chosen is given up
  void Build();

 private:
  FilterOptions _listFilterOption;
};
FilterButton* MakeFilterButton(engine::Parent parent, const engine::Place& place);

class FilterOptionView;

// The options of one kind at a time.
class PopupFilter : public Sheet {
 public:
  // set in the scene
  engine::Ref<FilterButton> _filterButton;
  engine::Ref<skin::Tabs> _kinds;
  engine::Ref<engine::ScrollView> _parentOfListFilterOption;

  void Build() override;
  void ShowKind(FilterKind kind);  // opens it too
  void UpdateFilterOptions();

 private:
  std::vector<engine::Ref<FilterOptionView>> _instanceFilterOptions;
};

class PopupFilterAdaptater : public adaptater::AdaptaterBase {
 public:
  engine::Ref<PopupFilter> _popupFilter;  // set in the scene

  void Adapt() override { _popupFilter->Build(); }
};

PopupFilter* MakePopupFilter(engine::Parent parent, const engine::Place& place, engine::SceneObject* grid,
                             FilterButton* bar);

}  // namespace zolvek::ui::collection::card
