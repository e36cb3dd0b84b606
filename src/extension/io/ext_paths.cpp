/*
 * Rewrites paths as text and looks for free file names. The rewrites go through one character swap
 * on a copy, so the caller's text stays as it was. Only the search for a free name asks the disk.
 */
#include "extension/io/ext_paths.hpp"

#include <algorithm>
#include <filesystem>

#include "engine/storage/files.hpp"
#include "extension/runtime/ext_string.hpp"

namespace zolvek::extension::runtime::ExtPaths {

namespace fs = std::filesystem;

static std::string Replace(std::string path, char what, char by) {
  std::replace(path.begin(), path.end(), what, by);
  return path;
}

std::string WithSlashes(std::string path) {
  return Replace(std::move(path), '\\', '/');
}

std::string ReformatPathForCorvo(const std::string& path, char characterReplacer) {
  return Replace(WithSlashes(path), '|', characterReplacer);
}

std::string ReformatPathForWindow(const std::string& path) {
  return Replace(Replace(path, '/', '\\'), '|', '-');
}

std::string GetDirectoryFromCompletPath(const std::string& completPath) {
  return fs::path(ReformatPathForCorvo(completPath)).parent_path();
}

std::string ConvertAbsoluteToRelativePath(const std::string& absolutePath) {
  // The slashes must be made alike first, since the root is compared as plain text. With a root of
  // "/app", "/app/a.png" becomes "Assets/a.png"; a path outside comes back reformatted, not as it
  // was given.
  std::string path = ReformatPathForCorvo(absolutePath), root = engine::files::ApplicationFolder();
  return path.starts_with(root) ? "Assets" + path.substr(root.size()) : path;
}

bool ContainIsPaths(const std::string& subPath, const std::vector<std::string>& paths) {
  return std::ranges::any_of(paths, [&](auto& path) { return subPath.find(path) != std::string::npos; });
}

NumberedPath RenameIncrementalFile(const std::string& pathFileToRename, bool setZeroIfNothingFound) {
  fs::path path(WithSlashes(pathFileToRename));
  std::string name = path.stem();
  // The number has to be read before the loops below strip it: "file 3.txt" gives index 3 and the
  // name "file", and the search starts at "file 3.txt" itself.
  int index = ExtString::ExtractIntFromEndOfString(name);
  while (!name.empty() && std::isdigit((unsigned char)name.back())) name.pop_back();
  while (name.ends_with(' ')) name.pop_back();
  for (;; ++index) {
    bool isNumbered = index != 0 || setZeroIfNothingFound;
    std::string number = isNumbered ? " " + std::to_string(index) : "";
    fs::path candidate = path.parent_path() / (name + number + path.extension().string());
    // Nothing is created here, so the name stays free only until someone takes it.
    if (!fs::exists(candidate)) return {candidate, index + 1};
  }
}

}  // namespace zolvek::extension::runtime::ExtPaths
