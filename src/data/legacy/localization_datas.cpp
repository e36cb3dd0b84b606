/*
 * Keeps each region's table whole and turns it into a LocalizationData whenever it is read.
 * AddValue files the table under the code inside it, and the lookups, the sorted list and the log
 * all go through Read. No converted copy is kept, so newly loaded data shows in the next call.
 */
#include "data/legacy/localization_datas.hpp"

#include <algorithm>
#include <tuple>

#include "data/localizations/localization_service.hpp"
#include "engine/base/log.hpp"
#include "engine/base/unicode.hpp"
#include "extension/serialization/hashtable_extensions.hpp"

using engine::Value;

LocalizationDatas& LocalizationDatas::instance() {
  static LocalizationDatas data;
  return data;
}

static LocalizationDatas::LocalizationData Read(const Value& value) {
  auto text = [&](const char* key) {
    return HashtableExtensions::getString(value.AsTable(), key).value_or("");
  };
  // A region without a continent code counts as a continent, and a missing field reads as empty,
  // so leaving the field out has the same effect.
  return {text("code"), text("name"), text("fullName"), text("continentCode"), text("continentCode").empty()};
}

void LocalizationDatas::AddValue(const std::string&, const Value& value) {
  // The code is stored as it was sent, while lookups convert theirs to upper case, so an entry is
  // found only if its code has no lower-case letters.
  datas.Set(Read(value).code, value);
}

std::optional<LocalizationDatas::LocalizationData> LocalizationDatas::getLocalizationFromCode(
    const std::string& code) const {
  const Value* value = datas.Find(engine::ToUpper(code));
  return value ? std::optional(Read(*value)) : std::nullopt;
}

std::string LocalizationDatas::getNameFromCode(const std::string& code) const {
  // Answered before the lookup, in any letter case, so it works even with an empty table.
  if (engine::ToUpper(code) == "UNDEFINED") return "World";
  auto region = getLocalizationFromCode(code);
  return region ? region->name : code;
}

std::shared_ptr<engine::Sprite> LocalizationDatas::GetIcon(const std::string& code) {
  return AshvarKradel::Localizations::GetFlag(code);
}

std::vector<LocalizationDatas::LocalizationData> LocalizationDatas::getAllRegions() const {
  std::vector<LocalizationData> regions;
  for (auto& [code, value] : datas) regions.push_back(Read(value));
  std::ranges::stable_sort(regions, {}, [](const LocalizationData& region) {
    // False sorts before true, so the world leads with its first field. Continents come next, as
    // their second field is false, and the name decides within a group.
    return std::tuple(region.name != "World", !region.isContinent, region.name);
  });
  return regions;
}

void LocalizationDatas::printOrderedByName() const {
  for (const LocalizationData& region : getAllRegions()) engine::LogInfo(region.name);
}
