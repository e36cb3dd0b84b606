/*
 * Keeps configuration parameters by section and key, on top of the shared tables of Section and
 * Sections.
 */
#pragma once
#include "inhouse/commands/models.hpp"
#include "inhouse/sections.hpp"

namespace VEXL {

class ConfigSection : public Section<UValue> {
 public:
  UValue* operator[](const std::string& keyName) const { return _table->Find(keyName); }  // null when absent
  void SetParameter(const std::string& key, UValue parameter) {
    _table->insert_or_assign(key, std::move(parameter));
  }
  bool AddParameter(const std::string& key, UValue value) {  // false when the key is taken
    return _table->try_emplace(key, std::move(value)).second;
  }
  void RemoveParameter(const std::string& keyName) { _table->erase(keyName); }
  void SetParameters(const Table& parameters) { CopyFrom(parameters); }
  // Refers to the present table; once SetParameters has put another in its place, changes through
  // an older reference no longer reach this section.
  Table& Parameters() const { return *_table; }
};

class Configuration : public Sections<ConfigSection> {
 public:
  using Sections::Sections;

  void SetLabel(std::string label) { _label = std::move(label); }
  // Takes over the caller's table without a copy, so both see later changes. It must not be null.
  void SetSections(SharedTable<std::string, std::shared_ptr<ConfigSection>> newsections) {
    _sections = std::move(newsections);
  }
  void RemoveSection(const std::string& sectionName) { _sections->erase(sectionName); }
};

}  // namespace VEXL
