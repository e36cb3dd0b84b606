#pragma once
#include <optional>
#include <string>

#include "ui/cards/buffs/buff_settings.hpp"

namespace zolvek::ui::cardRetriever {
struct AlterationInfo;
}

namespace zolvek::ui::buffRetriever {

// What a buff is called and does.
struct BuffInfo {
  std::string Id;       // of the capacity script
  int32_t Version = 0;  // of its icon
  std::string Slug, LittleDescription, BigDescription;

  bool operator==(const BuffInfo& other) const {
    return Id == other.Id && Version == other.Version && Slug == other.Slug;
  }
  int32_t ScriptId() const;  // 0 when the id is no number
};

}  // namespace zolvek::ui::buffRetriever

namespace zolvek::ui::card {

// A buff as a card shows it.
struct BuffVisualData {
  using Type = datas::BuffSettings::BuffType;

  Type BuffType;
  std::string Amount;
  std::optional<buffRetriever::BuffInfo> Buff;

  explicit BuffVisualData(Type type, std::string amount = {}) : BuffType(type), Amount(std::move(amount)) {}
  BuffVisualData(Type type, int32_t amount, buffRetriever::BuffInfo buff);
  explicit BuffVisualData(const cardRetriever::AlterationInfo& alteration);
  bool operator==(const BuffVisualData&) const = default;
};

// A card's row and its icon hold the same one; the fight changes its amount in place.
using BuffPointer = std::shared_ptr<BuffVisualData>;

}  // namespace zolvek::ui::card
