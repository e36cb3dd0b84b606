#pragma once
#include <iterator>
#include <vector>

#include "engine/ui/build.hpp"
#include "extension/runtime/objects/ext_transform.hpp"

// Lists that are short enough for every entry to have a row of its own.
namespace zolvek::ui {

// One row for each entry, in place of all that the parent held. The parent's layout arranges them.
//   FillRows(_list, friends, BuildFriendRow,
//            [this](FriendRow& row, const Friend& one) { row.Build(one, this); });
template <class Entries, class Row, class Within, class Fill>
std::vector<engine::Ref<Row>> FillRows(const engine::Ref<engine::SceneObject>& parent, Entries&& entries,
                                       Row* (*build)(Within), Fill fill) {
  extension::runtime::ExtTransform::ClearChilds(&*parent);
  std::vector<engine::Ref<Row>> rows;
  for (auto&& entry : entries) fill(*rows.emplace_back(engine::Instantiate(build, parent.get())), entry);
  return rows;
}

template <class Entries, class Row, class Within>
std::vector<engine::Ref<Row>> FillRows(const engine::Ref<engine::SceneObject>& parent, Entries&& entries,
                                       Row* (*build)(Within)) {
  return FillRows(parent, entries, build, [](Row& row, auto& entry) { row.Build(entry); });
}

// Only the last line may be shorter. No entries give no line.
template <class Entries>
auto InLinesOf(size_t length, const Entries& entries) {
  std::vector<std::vector<std::iter_value_t<decltype(std::begin(entries))>>> lines;
  for (const auto& entry : entries) {
    if (lines.empty() || lines.back().size() == length) lines.emplace_back();
    lines.back().push_back(entry);
  }
  return lines;
}

// For cells that are there already: each shows its entry, and those without one are hidden.
template <class Cells, class Entries, class Fill>
void FillCells(const Cells& cells, const Entries& entries, Fill fill) {
  auto entry = std::begin(entries);
  for (auto& cell : cells) {
    bool hasEntry = entry != std::end(entries);
    cell->Owner()->SetActive(hasEntry);
    if (hasEntry) fill(*cell, *entry++);
  }
}

}  // namespace zolvek::ui
