#pragma once
#include <optional>

#include "engine/base/value.hpp"

enum class DatasFromServerState { Loaded = 0, Loading = 1, Unloaded = 2 };

// Data of the server under text keys. What it keeps of a value, and under which key, is up to those below.
class DatasFromServer {
 public:
  virtual ~DatasFromServer();
  DatasFromServerState GetState() const { return state; }
  const engine::ValueTable& GetAllDatas() const { return datas; }
  // From a table, or from a list whose keys are "0", "1", ... Anything else leaves it empty and unloaded.
  void LoadExternal(const engine::Value& listObject);
  virtual void AddValue(const std::string& key, const engine::Value& value);

 protected:
  DatasFromServerState state = DatasFromServerState::Unloaded;
  engine::ValueTable datas;
};

// The slugs of guilds, classes and races by their ids.
class AggregatsData : public DatasFromServer {
 public:
  static AggregatsData& instance();
  void AddValue(const std::string& key, const engine::Value& value) override;
  std::vector<std::string> getAllSlugs() const;  // by id
  void printAllSlugs() const;
};

// The versions of bundles by their names.
class AssetsBundlesDatas : public DatasFromServer {
 public:
  static AssetsBundlesDatas& instance();
  void AddValue(const std::string& key, const engine::Value& value) override;
};
