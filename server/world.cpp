#include "server/world.hpp"

#include <stdexcept>

#include "engine/base/json.hpp"
#include "engine/storage/files.hpp"

namespace server {

static constexpr size_t kLatestCalls = 1000;

World::World(const std::string& dataFile, std::string playersFile) : players(std::move(playersFile)) {
  auto text = engine::files::Read(dataFile);
  auto parsed = text ? engine::ParseJson(*text, engine::JsonNumbers::Exact) : std::nullopt;
  if (!parsed) throw std::runtime_error("can't read " + dataFile);
  data = *parsed;
}

std::string World::Text(const std::string& key, const std::string& language) const {
  const engine::Value& texts = data["texts"][key];
  if (auto* text = texts[language].Text()) return *text;
  auto* english = texts["us"].Text();
  return english ? *english : key;
}

void World::Note(std::string call) {
  latestCalls.push_back(std::move(call));
  if (latestCalls.size() > kLatestCalls) latestCalls.pop_front();
}

}  // namespace server
