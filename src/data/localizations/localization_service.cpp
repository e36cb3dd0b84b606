/*
 * Names and orders the countries that the data brings, and draws their flags. OnDataReceived
 * rebuilds the map by code from which names and the ordered list are read. Flags don't need that
 * map: GetFlag normalizes the code and asks the shared FlagLibrary, which draws a sprite at the
 * first request and finds it by name in allFlags later.
 */
#include "data/localizations/localization_service.hpp"

#include <algorithm>

#include "data/contents/get_data_response_data.hpp"
#include "engine/base/unicode.hpp"
#include "engine/render/texture.hpp"
#include "engine/text/fonts.hpp"

namespace AshvarKradel {

FlagLibrary::~FlagLibrary() = default;

// A flag is written as the two letters of its code, in letters that exist for that.
static std::string FlagSign(const std::string& code) {
  // These codes must be matched before the length test below, which turns away whatever isn't two
  // letters long.
  if (code == "w" || code == "afr") return "🌍";
  if (code == "nam" || code == "sam") return "🌎";
  if (code == "asi" || code == "oce") return "🌏";
  if (code.size() != 2) return "";
  std::u16string sign;
  for (char letter : code) {
    if (letter < 'a' || letter > 'z') return "";
    // Unicode's regional indicators run from U+1F1E6 for A, which in UTF-16 is the pair D83C DDE6,
    // so only the second unit varies. For "fr" the second units are DDEB and DDF7.
    sign += {char16_t(0xD83C), char16_t(0xDDE6 + (letter - 'a'))};
  }
  return engine::ToUtf8(sign);
}

std::shared_ptr<engine::Sprite> FlagLibrary::GetFlagFromCode(const std::string& countryCode) {
  // The comparison is exact, so the code has to be in lower case already, as GetFlag makes it.
  auto flag = std::ranges::find(allFlags, countryCode, [](auto& sprite) { return sprite->name; });
  if (flag != allFlags.end()) return *flag;
  auto pixels = engine::EmojiPixels(FlagSign(countryCode));
  // A miss is not remembered, so a code without a picture is tried again at each request.
  if (!pixels) return nullptr;
  auto texture = std::make_shared<engine::Texture>("flag " + countryCode, std::move(*pixels));
  return allFlags.emplace_back(std::make_shared<engine::Sprite>(engine::Sprite{countryCode, texture}));
}

}  // namespace AshvarKradel

namespace AshvarKradel::Localizations {

const Localization Localization::NONE{{"", "None", "None", ""}};

void LocalizationService::OnDataReceived(const Contents::GetDataResponseData& data) {
  _localizationsByCode.clear();
  // The old map is already cleared here, so data without localizations leaves no countries at all.
  if (!data.Localizations) return;
  for (auto& [code, country] : data.Localizations->LocalizationsByCode)
    _localizationsByCode[code] = {country};
}

std::string OriginCode(const std::string& code) {
  std::string upper = engine::ToUpper(code);
  // The code is put in upper case first, so "undefined" stands for the world as well. GetFlag
  // turns the resulting "W" into "w", the globe.
  return upper.empty() || upper == LocalizationService::UNDEFINED_CODE ? "W" : upper;
}

std::shared_ptr<engine::Sprite> GetFlag(const std::string& code) {
  return engine::AssetLibrary::Current().Shared<FlagLibrary>().GetFlagFromCode(
      engine::ToLower(OriginCode(code)));
}

std::string LocalizationService::GetLocalizationNameFromCode(const std::string& code) const {
  auto country = _localizationsByCode.find(OriginCode(code));
  // An unknown code gives "UNDEFINED" and not the code itself.
  return country == _localizationsByCode.end() ? UNDEFINED_CODE : country->second.Shortname;
}

std::vector<Localization> LocalizationService::GetAllOrderedLocalizations() const {
  std::vector<Localization> ordered;
  for (auto& [code, country] : _localizationsByCode) ordered.push_back(country);
  std::ranges::sort(ordered, {}, [](const Localization& country) {
    // The world is known by its name and has to be tested first, since without a continent code it
    // would land among the continents. The tuple compares the group before the name.
    int group = country.Shortname == "World" ? 0 : country.ContinentCode.empty() ? 1 : 2;
    return std::tuple(group, country.Shortname);
  });
  return ordered;
}

}  // namespace AshvarKradel::Localizations
