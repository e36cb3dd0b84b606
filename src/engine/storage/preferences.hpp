#pragma once
#include <string>

namespace engine::preferences {

// Small values that survive the run, by key. They lie in one file that only its owner can read; it is written
// beside the old one and renamed, so it is always whole. They come and go with the engine.
bool Has(const std::string& key);
int GetInt(const std::string& key, int fallback = 0);
float GetFloat(const std::string& key, float fallback = 0);
std::string GetText(const std::string& key, const std::string& fallback = {});
void Set(const std::string& key, int value);
void Set(const std::string& key, float value);
void Set(const std::string& key, const std::string& value);
void Delete(const std::string& key);
void DeleteAll();
// To the disk now. Else it happens after the frame in which something changed, and at the engine's end.
void Flush();

}  // namespace engine::preferences
