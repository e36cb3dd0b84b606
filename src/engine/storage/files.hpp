#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine::files {

// Where the application keeps its own files. Tests and --data choose another one before anything is read.
std::string PersistentFolder();
void SetPersistentFolder(std::string folder);
// What the application was installed with; often read-only.
std::string ApplicationFolder();

std::optional<std::string> Read(const std::string& path);     // nothing when it can't be read
bool Write(const std::string& path, std::string_view bytes);  // makes its folders
// Written beside the old one and renamed: a crash leaves the old or the new file, never half of one.
bool Replace(const std::string& path, std::string_view bytes, bool ownerOnly = false);
bool Exists(const std::string& path);
bool IsMissing(const std::string& path);  // for sure; false also when nobody may look
// What can't be read, but may be precious, gets ".damaged" behind its name.
bool PutAside(const std::string& path);
bool Delete(const std::string& path);  // a file, or a folder with all it holds; false when nothing went
std::vector<std::string> List(const std::string& folder);  // names, sorted

// An empty folder that only its owner can enter. It goes with all it holds.
class ScratchFolder {
 public:
  ScratchFolder();  // throws when there is no room for one
  ScratchFolder(const ScratchFolder&) = delete;
  ~ScratchFolder() { Delete(_path); }
  const std::string& Path() const { return _path; }

 private:
  std::string _path;
};

}  // namespace engine::files
