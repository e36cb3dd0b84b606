// The server's texts, held against the keys that the sources and the server's data name.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

#include "engine/base/unicode.hpp"
#include "server/game_server.hpp"
#include "server/world/world.hpp"

using engine::Value;

namespace {

using Strings = std::vector<std::string>;
using Uses = std::map<std::string /*key*/, std::string /*where*/>;

constexpr const char* kLanguages[] = {"us", "es", "cn", "fr", "de", "it", "pt", "ru"};

struct Texts : testing::Test {
  Value texts, data;
  Texts() {
    server::GameServer().Do([&](server::World& world) { texts = world.texts, data = world.data; });
  }
};

// From each opening sign to the next closing one.
Strings Enclosed(std::string_view text, char opens, char closes) {
  Strings found;
  for (size_t from = 0, to = 0;
       (from = text.find(opens, from)) != text.npos && (to = text.find(closes, from + 1)) != text.npos;
       from = to + 1)
    found.emplace_back(text.substr(from + 1, to - from - 1));
  return found;
}

// Not "_score" or "_MainTex". The few keys that don't begin with an underscore can't be told from the names
// of commands and settings, but by the French text that follows them.
bool IsKey(const std::string& word, const std::string& line) {
  if (word.size() < 3 || word.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_ ") != word.npos)
    return false;
  if (word.starts_with('_')) return true;
  return word.starts_with("MESSAGE_") ||
         (word.find('_') != word.npos && line.find("{\"" + word + "\", \"") != line.npos);
}

void AddKeysOfSources(const std::string& folder, Uses& uses) {
  for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    if (file.path().extension() != ".cpp" && file.path().extension() != ".hpp") continue;
    if (file.path().string().find("/app/visits/") != std::string::npos) continue;  // they only look for keys
    std::ifstream source(file.path());
    for (std::string line; std::getline(source, line);)
      for (const std::string& word : Enclosed(line.substr(0, line.find("// ")), '"', '"'))
        if (IsKey(word, line)) uses[word] = file.path();
  }
}

void AddKeysOfData(const Value& data, Uses& uses) {
  if (auto* key = data.Text(); key && key->starts_with('_')) uses[*key] = "a data.json";
  for (size_t i = 0; data.IsList() && i < data.Size(); ++i) AddKeysOfData(data[i], uses);
  if (data.IsTable())
    for (auto& [name, value] : data.AsTable()) AddKeysOfData(value, uses);
}

// Some keys are put together as the game runs. A beginning that is not listed here counts as a missing key.
void CompleteKeys(const Value& data, Uses& uses) {
  std::map<std::string, Strings> ends{{"_TEAM_TYPE_", {"opened_TXT", "invitation_TXT", "closed_TXT"}}};
  for (const Value& role : data["clan_roles"].AsList())
    ends["_TEAM_MEMBER_ROLE_"].push_back(engine::ToUpper(role["slug"].AsText()));
  for (auto& [number, origin] : data["localizations"].AsTable())
    ends["_ORIGIN_"].push_back(origin["code"].AsText());
  for (const Value& screen : data["loading_screens"].AsList())
    ends["_TUTORIAL_TEXT_"].push_back(
        engine::ToUpper(std::filesystem::path(screen["url"].AsText()).stem().string()));

  for (auto& [beginning, all] : ends)
    if (auto use = uses.extract(beginning))
      for (const std::string& end : all) uses[beginning + end] = use.mapped();
  for (std::string network : {"Google Play", "Facebook"})
    for (const char* step : {"Wait for Sign In ", "Connect to server using "})
      uses[step + network] = "the log-in with an outside account";
}

TEST_F(Texts, EveryKeyInUseHasOne) {
  Uses uses;
  AddKeysOfSources(ASHVAR_SOURCES "/src", uses);
  AddKeysOfSources(ASHVAR_SOURCES "/server", uses);
  AddKeysOfData(data, uses);
  CompleteKeys(data, uses);
  for (auto& [setting, value] : data["defines"].AsTable()) uses.erase(setting.AsText());
  for (const char* noText : {"_ASHVAR_KRADEL_LANGUAGE", "_TXT"}) uses.erase(noText);

  ASSERT_GT(uses.size(), 600u) << "the sources were not read";
  for (auto& [key, where] : uses)
    EXPECT_TRUE(texts[key].IsTable()) << key << " is in no texts.json; it is used in " << where;
}

// The client fills in variables in the order in which they stand, whatever their numbers say.
Strings VariablesAndTags(const std::string& text) {
  Strings marks = Enclosed(text, '[', ']');
  for (const std::string& tag : Enclosed(text, '<', '>')) marks.push_back(tag);
  std::ranges::sort(marks);
  for (const std::string& variable : Enclosed(text, '{', '}')) marks.push_back(variable);
  return marks;
}

TEST_F(Texts, EachHasEightLanguagesWithTheVariablesAndTagsOfTheFrench) {
  for (auto& [key, words] : texts.AsTable())
    for (const char* language : kLanguages) {
      SCOPED_TRACE(key.AsText() + " in " + language);
      auto in = [&](const char* code) { return words[code].IsText() ? words[code].AsText() : ""; };
      EXPECT_NE(in(language), "") << "is missing";
      EXPECT_EQ(VariablesAndTags(in(language)), VariablesAndTags(in("fr")));
    }
}

}  // namespace
