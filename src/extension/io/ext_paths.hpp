#pragma once
#include <string>
#include <vector>

namespace zolvek::extension::runtime::ExtPaths {

std::string WithSlashes(std::string path);  // in place of backslashes
std::string ReformatPathForCorvo(const std::string& path,
                                 char characterReplacer = '-');  // in place of each |
std::string ReformatPathForWindow(const std::string& path);
std::string GetDirectoryFromCompletPath(const std::string& completPath);
// "Assets/..." for what lies in the application's own folder.
std::string ConvertAbsoluteToRelativePath(const std::string& absolutePath);
bool ContainIsPaths(const std::string& subPath, const std::vector<std::string>& paths);

struct NumberedPath {
  std::string path;
  int index;  // the next number to try
};
// The first free one of "file 3.txt", "file 4.txt", ... A name without a number is tried as it is, or with a
// 0.
NumberedPath RenameIncrementalFile(const std::string& pathFileToRename, bool setZeroIfNothingFound);

}  // namespace zolvek::extension::runtime::ExtPaths
