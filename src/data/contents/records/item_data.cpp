#include "data/contents/records/item_data.hpp"

#include "engine/base/number_text.hpp"

namespace AshvarKradel::Contents {

using Networking::Http::HttpResponseDataBase;

ItemSlotData::ItemSlotData(const engine::Value& slot, const engine::Value& tag)
    : Slot(HttpResponseDataBase::ReadInt(slot)), Tag(HttpResponseDataBase::ReadInt(tag)) {}

LevelMultipliersItem::LevelMultipliersItem(const engine::Value& level, const engine::Value& multiplier)
    : Level(HttpResponseDataBase::ReadInt(level)),
      Multiplier(float(engine::ParseDouble(engine::TextForm(multiplier)).value_or(0))) {}

}  // namespace AshvarKradel::Contents
