/*
 * Takes the name and the id as text and keeps the whole table beside them.
 */
#include "data/legacy/zk_data.hpp"

#include "engine/base/number_text.hpp"

ZKData::ZKData(const engine::ValueTable& table)
    : itemName(engine::TextForm(table["name"])),
      itemId(engine::TextForm(table["id"])),
      hashtableData(table) {}
