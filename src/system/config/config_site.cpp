/*
 * Derives the site's addresses from one root and picks the client's version by platform, as text
 * or as a number that can be compared.
 */
#include "system/config/config_site.hpp"

#include <algorithm>

#include "engine/base/number_text.hpp"
#include "engine/platform/platform.hpp"

void ConfigSite::SetRoot(std::string url) {
  if (!url.ends_with('/')) url += '/';
  url_root_image = url + "pictures";
  url_root_website = url;
  url_root = std::move(url);
}

int32_t ConfigSite::getIntegerVersion(const std::string& version) {
  uint32_t number = 0;
  for (size_t from = 0; from <= version.size();) {
    // Clamping matters for the last part: an unclamped npos plus one would be 0, and the loop
    // would start over forever.
    size_t end = std::min(version.find('.', from), version.size());
    // For "1.2.3" the number goes 1, 1002, 1002003, so a part above 999 would spill into the one
    // before it.
    number = number * 1000 + uint32_t(engine::ParseInt(version.substr(from, end - from)).value_or(0));
    from = end + 1;
  }
  return int32_t(number);
}

int32_t ConfigSite::GetApplicationVersion() const {
  return getIntegerVersion(GetApplicationVersionString());
}

std::string ConfigSite::GetApplicationVersionString() const {
  using enum engine::RunningPlatform;
  switch (engine::Platform::Current().Running()) {
    case MacEditor:
    case WindowsEditor:
    case LinuxEditor:
      return devVersionID;
    case Android:
      return androidProdVersion;
    case Iphone:
      return iosProdVersion;
    default:
      return "0";
  }
}

ConfigSite& zolvek::kradel::config::CurrentSite() {
  return engine::AssetLibrary::Current().Shared<ConfigSiteWrapper>().Profile;
}
