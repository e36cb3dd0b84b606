#include "data/player/error_log.hpp"

#include <filesystem>
#include <stdexcept>

#include "engine/base/date.hpp"
#include "engine/base/secure_random.hpp"
#include "engine/net/http.hpp"
#include "engine/platform/platform.hpp"
#include "engine/storage/files.hpp"
#include "extension/runtime/ext_string.hpp"

namespace AshvarKradel::Player {

using zolvek::extension::runtime::ExtString::ReplaceAll;

static constexpr const char* kEntryBegin = "[Error][";

void ErrorLog::SaveErrorLogs(const std::string& condition, const std::string& stackTrace,
                             engine::LogLevel type) {
  if (type != engine::LogLevel::Error) return;
  engine::CalendarDate now = engine::DateTime::UtcNow().Calendar();
  std::string time =
      std::to_string(now.hour) + ":" + std::to_string(now.minute) + ":" + std::to_string(now.second);
  std::string entry = kEntryBegin + time + "]" + condition + "<br/>" + ReplaceAll(stackTrace, "\n", "<br/>");
  std::lock_guard lock(_mutex);
  _text += entry;
  if (_text.size() > kMostBytes) _text.erase(0, _text.find(kEntryBegin, _text.size() - kMostBytes / 2));
}

void ErrorLog::Clear() {
  std::lock_guard lock(_mutex);
  _text.clear();
}

std::string ErrorLog::Text() const {
  std::lock_guard lock(_mutex);
  return _text;
}

std::string ErrorLog::TextForFile() const {
  return ReplaceAll(Text(), "<br/>", "\n");
}

// ---- as a file

// The folder, made when only it is missing; empty when nothing can be written there.
static std::string UsableFolder(const std::filesystem::path& folder) try {
  if (!exists(folder.parent_path())) return {};
  if (!exists(folder)) {
    engine::LogInfo("creating directory: " + folder.string());
    create_directory(folder);
  }
  std::string trial = (folder / engine::NewGuid()).string();
  if (engine::files::Write(trial, "") && engine::files::Delete(trial)) return folder.string();
  engine::LogWarning("persistent data path not writable: " + folder.string());
  return {};
} catch (...) {
  engine::LogCurrentException("error log");
  return {};
}

static std::string FolderForFile() {
  std::string ofApplication = "Android/data/" + engine::Platform::Current().ApplicationId() + "/files";
  for (const std::string& folder : {engine::files::PersistentFolder(), "storage/sdcard0/" + ofApplication,
                                    "storage/sdcard1/" + ofApplication})
    if (std::string usable = UsableFolder(folder); !usable.empty()) return usable;
  return UsableFolder("mnt/sdcard/" + ofApplication);
}

void ErrorLog::SendAsFile(const std::string& supportAddress, const std::string& nickname) const try {
  using engine::http::Escape;
  std::string path = FolderForFile() + "/text_file.txt";
  engine::LogInfo("path to file : " + path);
  if (!engine::files::Write(path, TextForFile() + "\n")) throw std::runtime_error("can't write " + path);
  engine::Platform::Current().OpenAddress(
      "mailto:" + supportAddress + "?subject=" + Escape("Logs for " + nickname) +
      "&body=" + Escape("Find In Attachment the Logs") + "&Attachment=" + ReplaceAll(path, " ", "%20"));
} catch (const std::exception& error) {
  engine::LogError(std::string("Fail to save logs : ") + error.what());
}

}  // namespace AshvarKradel::Player

AshvarKradel::Data::LogErrorMailerRequest::LogErrorMailerRequest(const std::string& pseudo,
                                                                 const std::string& logError)
    : GatewayRequest(Unrelated, "Logs", "mail_errors",
                     {pseudo, zolvek::extension::runtime::ExtString::ReplaceAll(logError, "\"", " ")}) {}
