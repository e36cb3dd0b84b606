#pragma once
#include <optional>
#include <string>
#include <vector>

// Whole files and folders, at once and on the caller's thread. A file that isn't there loads as nothing; what
// the system refuses throws.
namespace zolvek::extension::runtime::ExtFile {

enum class SearchOption { TopDirectoryOnly, AllDirectories };

bool IsFileExist(const std::string& path);
bool IsDirectoryExist(const std::string& path);
bool IsDirectiryExist(const std::string& folder);  // false for a bare name and for a root
inline bool PathIsDirectory(const std::string& absolutePath) {
  return IsDirectoryExist(absolutePath);
}

// ---- saving and loading. PersistentDataPath is where the client keeps its own files, DataPath what it was
// installed with; the folder name there may be empty.
void SaveTo(const std::string& data, const std::string& path, bool append = false);
void SaveToPersistentDataPath(const std::string& data, const std::string& folderName,
                              const std::string& filename, bool append = false);
void SaveToDataPath(const std::string& data, const std::string& folderName, const std::string& filename,
                    bool append = false);

using Loaded = std::optional<std::string>;
Loaded LoadFrom_AsString(const std::string& path);
Loaded LoadFromPeristantDataPath_AsString(const std::string& filename, const std::string& folderName = {});
Loaded LoadFromDataPath_AsString(const std::string& filename, const std::string& folderName = {});
inline Loaded LoadFrom_AsBytes(const std::string& path) {
  return LoadFrom_AsString(path);
}
inline Loaded LoadFromPeristantDataPath_AsBytes(const std::string& filename,
                                                const std::string& folderName = {}) {
  return LoadFromPeristantDataPath_AsString(filename, folderName);
}
inline Loaded LoadFromDataPath_AsBytes(const std::string& filename, const std::string& folderName = {}) {
  return LoadFromDataPath_AsString(filename, folderName);
}

// ---- folders
bool CreateDirectoryIfNotExist(const std::string& folder);            // whether it was made now
bool DeleteDirectoryContent(const std::string& localPath);            // with the folder; makes a missing one
bool DeleteADirectory(const std::string& localPath, bool recursive);  // only an empty one unless recursive
// All below it that are named "Resources".
std::vector<std::string> GetResourcesDirectories(const std::string& rootPath);

// ---- for the log
void ReadTextFile(const std::string& filePath);
void DisplayAllAssetsTypeInDirectory(const std::string& path, SearchOption searchOption);

// "Assets/..."; empty, with a warning, for what lies outside the application's own folder.
std::string AssetsRelativePath(const std::string& absolutePath);

}  // namespace zolvek::extension::runtime::ExtFile
