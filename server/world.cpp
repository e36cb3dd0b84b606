#include "server/world.hpp"

#include <stdexcept>

#include "engine/base/json.hpp"
#include "engine/storage/files.hpp"

namespace server {

static constexpr size_t kLatestCalls = 1000;

static engine::Value ReadJson(const std::string& file) {
  auto text = engine::files::Read(file);
  auto parsed = text ? engine::ParseJson(*text, engine::JsonNumbers::Exact) : std::nullopt;
  if (!parsed) throw std::runtime_error("can't read " + file);
  return *parsed;
}

World::World(const std::string& folder, std::string playersFile)
    : data(ReadJson(folder + "/data.json")),
      texts(ReadJson(folder + "/texts.json")),
      players(std::move(playersFile)) {}

std::string World::Text(const std::string& key, const std::string& language) const {
  const engine::Value& translations = texts[key];
  if (auto* text = translations[language].Text()) return *text;
  auto* english = translations["us"].Text();
  return english ? *english : key;
}

void World::Note(std::string call) {
  latestCalls.push_back(std::move(call));
  if (latestCalls.size() > kLatestCalls) latestCalls.pop_front();
}

}  // namespace server
