#pragma once
#include "engine/base/date.hpp"
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// The server's order to forget stored pictures that are older than a moment.
struct ImageCacheResetData {
  std::string Category;
  std::string Filename = "*";  // "*" is the whole category
  engine::DateTime ResetBeforeThisDate;

  void Read(const engine::ValueTable& table) {
    int64_t timestamp = 0;
    ReadFields(table, {{"category", Category}, {"filename", Filename}, {"timestamp", timestamp}});
    if (Filename.empty()) Filename.push_back('*');
    ResetBeforeThisDate = engine::DateTime::FromUnixSeconds(double(timestamp));
  }
};

}  // namespace AshvarKradel::Contents
