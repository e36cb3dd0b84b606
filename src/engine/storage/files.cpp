#include "engine/storage/files.hpp"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <mutex>

namespace engine::files {

namespace fs = std::filesystem;

static std::string& Folder() {
  static std::string folder;
  return folder;
}

std::string PersistentFolder() {
  if (Folder().empty()) {
    char* own = SDL_GetPrefPath("zolvek", "ashvar-kradel");
    SetPersistentFolder(own ? own : ".");
    SDL_free(own);
  }
  return Folder();
}

static std::string WithoutLastSlash(std::string folder) {
  while (folder.size() > 1 && folder.back() == '/') folder.pop_back();
  return folder;
}

void SetPersistentFolder(std::string folder) {
  Folder() = WithoutLastSlash(std::move(folder));
}

std::string ApplicationFolder() {
  char* own = SDL_GetBasePath();
  std::string folder = own ? own : ".";
  SDL_free(own);
  return WithoutLastSlash(std::move(folder));
}

std::optional<std::string> Read(const std::string& path) {
  std::error_code error;
  if (!fs::is_regular_file(path, error)) return {};
  std::ifstream file(path, std::ios::binary);
  auto size = fs::file_size(path, error);
  if (error) return {};  // it went meanwhile
  std::string bytes(size, '\0');
  if (!file.read(bytes.data(), std::streamsize(bytes.size()))) return {};
  return bytes;
}

static void MakeFolderOf(const std::string& path) {
  std::error_code error;
  if (fs::path folder = fs::path(path).parent_path(); !folder.empty()) fs::create_directories(folder, error);
}

bool Write(const std::string& path, std::string_view bytes) {
  MakeFolderOf(path);
  std::ofstream file(path, std::ios::binary | std::ios::trunc);
  file.write(bytes.data(), std::streamsize(bytes.size()));
  file.close();
  return !file.fail();
}

static bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0) return false;
    bytes.remove_prefix(size_t(written));
  }
  return fdatasync(file) == 0;
}

bool Replace(const std::string& path, std::string_view bytes, bool ownerOnly) {
  static std::mutex mutexes[16];  // two threads may replace the same file
  std::lock_guard lock(mutexes[std::hash<std::string>()(path) % std::size(mutexes)]);
  MakeFolderOf(path);
  std::string beside = path + ".new";
  unlink(beside.c_str());  // what a crash left, with whatever rights
  int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, ownerOnly ? 0600 : 0644);
  if (file < 0) return false;
  bool written = WriteAll(file, bytes);
  written = close(file) == 0 && written;
  if (written && rename(beside.c_str(), path.c_str()) == 0) return true;
  unlink(beside.c_str());
  return false;
}

bool Exists(const std::string& path) {
  std::error_code error;
  return fs::exists(path, error);
}

bool IsMissing(const std::string& path) {
  std::error_code error;
  return fs::symlink_status(path, error).type() == fs::file_type::not_found;
}

bool PutAside(const std::string& path) {
  return rename(path.c_str(), (path + ".damaged").c_str()) == 0;
}

bool Delete(const std::string& path) {
  std::error_code error;
  return fs::remove_all(path, error) > 0 && !error;
}

std::vector<std::string> List(const std::string& folder) {
  std::vector<std::string> names;
  std::error_code error;
  for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error))
    names.push_back(entry->path().filename().string());
  std::sort(names.begin(), names.end());
  return names;
}

ScratchFolder::ScratchFolder() : _path(std::filesystem::temp_directory_path() / "ashvar-XXXXXX") {
  if (!mkdtemp(_path.data())) throw std::runtime_error(_path + " can't be made");
}

}  // namespace engine::files
