#include "system/images/image_names.hpp"

#include <algorithm>

namespace image_names {

std::string WithEnding(const std::string& fileName, const std::string& format) {
  return std::ranges::count(fileName, '.') == 1 ? fileName : fileName + "." + format;
}

std::optional<std::string> SafePicturePath(const std::string& category, const std::string& fileName) {
  static constexpr std::string_view kRefused("\\:\0", 3);
  std::string path, names = category + "/" + fileName;
  if (names.find_first_of(kRefused) != names.npos) return {};
  for (size_t from = 0; from <= names.size();) {
    size_t end = std::min(names.find('/', from), names.size());
    std::string name = names.substr(from, end - from);
    from = end + 1;
    if (name.empty()) continue;
    if (name == "." || name == "..") return {};
    path += (path.empty() ? "" : "/") + name;
  }
  return path;
}

}  // namespace image_names
