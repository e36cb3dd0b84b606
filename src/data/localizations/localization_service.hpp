#pragma once
#include <memory>

#include "data/contents/records/localizations_data.hpp"
#include "data/service.hpp"
#include "engine/names.hpp"
#include "engine/object/asset.hpp"

namespace AshvarKradel {

// The flags, each named by the lower-case code of its country. The world, "w", and continents without a flag
// show a globe. They are drawn when they are first asked for.
struct FlagLibrary : engine::Asset {
  std::vector<std::shared_ptr<engine::Sprite>> allFlags;

  ~FlagLibrary() override;
  bool HasFlagFromCode(const std::string& countryCode) { return GetFlagFromCode(countryCode) != nullptr; }
  std::shared_ptr<engine::Sprite> GetFlagFromCode(const std::string& countryCode);  // null: none
};

}  // namespace AshvarKradel

namespace AshvarKradel::Localizations {

// A country, or the whole world.
struct Localization : Contents::LocalizationData {
  static const Localization NONE;
};

// No code, or "UNDEFINED", stands for the world.
std::string OriginCode(const std::string& code);
// Null when there is no such flag.
std::shared_ptr<engine::Sprite> GetFlag(const std::string& code);

// The countries that players and clans can belong to. Everybody else carries their codes.
struct ILocalizationService {
  virtual ~ILocalizationService() = default;
  virtual const std::map<std::string, Localization>& LocalizationsByCode() const = 0;
  virtual std::shared_ptr<engine::Sprite> GetIcon(const std::string& code) const = 0;
  virtual std::string GetLocalizationNameFromCode(const std::string& code) const = 0;
  // The world first, then the continents, then the countries; each by name.
  virtual std::vector<Localization> GetAllOrderedLocalizations() const = 0;
};

class LocalizationService : public Service<LocalizationService, ILocalizationService> {
 public:
  static constexpr const char* UNDEFINED_CODE = "UNDEFINED";

  const std::map<std::string, Localization>& LocalizationsByCode() const override {
    return _localizationsByCode;
  }
  std::shared_ptr<engine::Sprite> GetIcon(const std::string& code) const override { return GetFlag(code); }
  std::string GetLocalizationNameFromCode(const std::string& code) const override;
  std::vector<Localization> GetAllOrderedLocalizations() const override;

 private:
  void OnDataReceived(const Contents::GetDataResponseData& data) override;

  std::map<std::string, Localization> _localizationsByCode;
};

}  // namespace AshvarKradel::Localizations
