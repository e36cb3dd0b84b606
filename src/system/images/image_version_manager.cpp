#include "system/images/image_version_manager.hpp"

#include <zlib.h>

#include "engine/base/unicode.hpp"
#include "engine/format/json.hpp"
#include "engine/platform/worker.hpp"
#include "engine/storage/files.hpp"

using engine::DateTime;
using engine::Value;

static constexpr const char *VERSION_FILENAME = "/versions.bin",
                            *RESET_HISTORY_FILENAME = "/versions_reset_history.bin";

ImageVersionManager::~ImageVersionManager() = default;

static engine::ValueTable& CategoryOf(const Value& table, const std::string& name) {
  if (!table[name].IsTable()) table.AsTable().Set(name, Value::Table());
  return table[name].AsTable();
}

int ImageVersionManager::GetImageVersion(const std::string& categoryName, const std::string& fileName) const {
  const Value& stored = versions[categoryName][fileName];
  const Value& version = stored.IsTable() ? stored["version"] : stored;  // older files hold the number alone
  return int(version.Number().value_or(-1));
}

void ImageVersionManager::SetImageVersion(const std::string& categoryName, const std::string& fileName,
                                          int newVersion) {
  const char* format = engine::ToLower(fileName).ends_with(".png") ? "png" : "jpg";
  CategoryOf(versions, categoryName)
      .Set(fileName, Value::Table({{"ID", fileName}, {"version", newVersion}, {"format", format}}));
}

void ImageVersionManager::ResetCategoryVersion(const std::string& categoryName) {
  CategoryOf(versions, categoryName).Clear();
}

void ImageVersionManager::ResetImageVersion(const std::string& categoryName, const std::string& fileName) {
  CategoryOf(versions, categoryName).Remove(fileName);
}

DateTime ImageVersionManager::GetResetVersionTimestamp(const std::string& categoryName,
                                                       const std::string& fileName) const {
  const Value& ticks = versionsResetHistory[categoryName][fileName];
  return ticks.IsNumber() ? DateTime::FromTicks(ticks.AsLong()) : DateTime::Min();
}

void ImageVersionManager::SetImageResetHistory(const std::string& categoryName, const std::string& fileName,
                                               DateTime updateTime) {
  CategoryOf(versionsResetHistory, categoryName).Set(fileName, updateTime.ticks);
}

// ---- the files: a checksum, then the table

static std::string Checksum(std::string_view text) {
  return std::to_string(crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size())) + "\n";
}

static Value TryReadObjectFromFile(const std::string& filePath) {
  std::string file = engine::files::Read(filePath).value_or("");
  size_t line = file.find('\n');
  std::string text = line == file.npos ? "" : file.substr(line + 1);
  auto table = engine::ParseJson(text, engine::JsonNumbers::Exact);
  return file == Checksum(text) + text && table && table->IsTable() ? *table : Value::Table();
}

static void WriteObjectToFile(const std::string& filePath, const std::string& text) {
  engine::files::Replace(filePath, Checksum(text) + text);
}

void ImageVersionManager::ReadVersions() {
  std::string folder = engine::files::PersistentFolder();
  versions = TryReadObjectFromFile(folder + VERSION_FILENAME);
  versionsResetHistory = TryReadObjectFromFile(folder + RESET_HISTORY_FILENAME);
}

void ImageVersionManager::WriteVersions() {
  _changedMeanwhile = _writing;  // then the running write is followed by another
  if (_writing) return;
  _writing = true;
  engine::RunOnWorker(
      this,
      [folder = engine::files::PersistentFolder(), files = engine::WriteJson(versions),
       resets = engine::WriteJson(versionsResetHistory)](const engine::StopFlag&) {
        WriteObjectToFile(folder + VERSION_FILENAME, files);
        WriteObjectToFile(folder + RESET_HISTORY_FILENAME, resets);
        return true;
      },
      [this](bool) {
        _writing = false;
        if (_changedMeanwhile) WriteVersions();
      });
}
