/*
 * Fills the tables that keep the server's data under text keys. LoadExternal empties the table and
 * passes each entry to the virtual AddValue, so a derived class chooses the key and the part of
 * the value that is kept. The two derived classes here ignore the key they are given and take one
 * from the entry itself. Each of them is a single static object, made on first use.
 */
#include "data/legacy/datas_from_server.hpp"

#include <map>

#include "engine/base/log.hpp"
#include "engine/base/number_text.hpp"
#include "extension/serialization/hashtable_extensions.hpp"

using engine::Value;

DatasFromServer::~DatasFromServer() = default;

void DatasFromServer::AddValue(const std::string& key, const Value& value) {
  datas.Set(key, value);
}

void DatasFromServer::LoadExternal(const Value& listObject) {
  datas.Clear();
  // Loaded is set only after the last entry, so if an AddValue throws, the state stays Unloaded
  // although some entries are already in the table.
  state = DatasFromServerState::Unloaded;
  if (listObject.IsTable())
    for (auto& [key, value] : listObject.AsTable()) AddValue(engine::TextForm(key), value);
  else if (listObject.IsList())
    for (size_t i = 0; i < listObject.Size(); ++i) AddValue(std::to_string(i), listObject[i]);
  else
    return;
  state = DatasFromServerState::Loaded;
}

AggregatsData& AggregatsData::instance() {
  static AggregatsData data;
  return data;
}

void AggregatsData::AddValue(const std::string&, const Value& value) {
  const engine::ValueTable& table = value.AsTable();
  datas.Set(HashtableExtensions::getString(table, "id").value_or(""),
            HashtableExtensions::getString(table, "slug").value_or(""));
}

std::vector<std::string> AggregatsData::getAllSlugs() const {
  // Ids are text in the table but are sorted here as numbers, so 9 comes before 10. A multimap
  // keeps both slugs should two ids give the same number.
  std::multimap<int32_t, std::string> byId;
  for (auto& [id, slug] : datas) byId.emplace(engine::RequireInt(id.AsText()), slug.AsText());
  std::vector<std::string> slugs;
  for (auto& [id, slug] : byId) slugs.push_back(slug);
  return slugs;
}

void AggregatsData::printAllSlugs() const {
  for (const std::string& slug : getAllSlugs()) engine::LogInfo(slug);
}

AssetsBundlesDatas& AssetsBundlesDatas::instance() {
  static AssetsBundlesDatas data;
  return data;
}

void AssetsBundlesDatas::AddValue(const std::string&, const Value& value) {
  const engine::ValueTable& table = value.AsTable();
  datas.Set(HashtableExtensions::getString(table, "name").value_or(""),
            HashtableExtensions::getInt(table, "version"));
}
