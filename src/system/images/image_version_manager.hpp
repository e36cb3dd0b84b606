#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/object/object.hpp"

// Remembers across runs which version of each picture is on the disk, and which resets were carried out. Main
// thread only; the files are written beside it.
class ImageVersionManager : public engine::Object {
 public:
  ~ImageVersionManager() override;

  int GetImageVersion(const std::string& categoryName, const std::string& fileName) const;  // -1: none
  void SetImageVersion(const std::string& categoryName, const std::string& fileName, int newVersion);
  void ResetCategoryVersion(const std::string& categoryName);
  void ResetImageVersion(const std::string& categoryName, const std::string& fileName);

  // The server's time of the last reset, of a file or with "*" of a category; the earliest date without one.
  engine::DateTime GetResetVersionTimestamp(const std::string& categoryName,
                                            const std::string& fileName) const;
  void SetImageResetHistory(const std::string& categoryName, const std::string& fileName,
                            engine::DateTime updateTime);

  void ReadVersions();  // a file that is missing or damaged reads as empty
  void WriteVersions();

 private:
  // From a category to its files.
  engine::Value versions = engine::Value::Table(), versionsResetHistory = engine::Value::Table();
  bool _writing = false, _changedMeanwhile = false;
};
