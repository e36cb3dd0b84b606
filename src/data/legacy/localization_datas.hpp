#pragma once
#include <memory>

#include "data/legacy/datas_from_server.hpp"
#include "engine/names.hpp"

// Countries and continents by their codes.
class LocalizationDatas : public DatasFromServer {
 public:
  struct LocalizationData {
    std::string code, name, fullName, continentCode;
    bool isContinent = false;  // the world too
  };

  static LocalizationDatas& instance();
  void AddValue(const std::string& key, const engine::Value& value) override;
  std::string getNameFromCode(const std::string& code) const;  // the code itself when it is unknown
  std::optional<LocalizationData> getLocalizationFromCode(const std::string& code) const;
  static std::shared_ptr<engine::Sprite> GetIcon(const std::string& code);
  std::vector<LocalizationData> getAllRegions() const;  // the world, the continents, the countries; by name
  void printOrderedByName() const;
};
