#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

struct LocalizationData {
  std::string Code, Shortname, Fullname;
  std::string ContinentCode;  // empty for a continent, and for the world

  void Read(const engine::ValueTable& table) {
    ReadFields(
        table,
        {{"code", Code}, {"name", Shortname}, {"fullName", Fullname}, {"continentCode", ContinentCode}});
  }
};

// The countries that players and clans can belong to.
struct LocalizationsData {
  std::map<std::string, LocalizationData> LocalizationsByCode;

  void Read(const engine::ValueTable& table) {
    for (auto& [key, value] : table) {
      if (!value.IsTable()) continue;
      LocalizationData country;
      country.Read(value.AsTable());
      LocalizationsByCode[country.Code] = country;
    }
  }
};

}  // namespace AshvarKradel::Contents
