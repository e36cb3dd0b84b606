/*
 * Groups values in named tables, and those tables in a set by section name. Both templates hold
 * their table through a shared pointer, so copying a section or a set copies only the pointer, and
 * a change made through one copy shows in the other. Share and CopyFrom decide whether a section
 * works on the caller's table or on its own.
 */
#pragma once
#include <memory>
#include <string>

#include "engine/base/ordered_map.hpp"

namespace VEXL {

template <class Key, class T>
using SharedTable = std::shared_ptr<engine::OrderedMap<Key, T>>;

// Values by their keys, under a name. Its table may be one that the caller still holds.
template <class T>
class Section {
 public:
  using Table = engine::OrderedMap<std::string, T>;

  const std::string& SectionName() const { return _name; }
  void SetSectionName(const std::string& name) {
    // An empty name is ignored and the old one stays.
    if (!name.empty()) _name = name;
  }
  int Count() const { return int(_table->size()); }
  bool ContainsKey(const std::string& keyName) const { return _table->contains(keyName); }
  auto begin() const { return _table->begin(); }
  auto end() const { return _table->end(); }

  // The table must not be null, since the other methods use it unchecked.
  void Share(std::shared_ptr<Table> table) { _table = std::move(table); }
  // Puts a new table in place, so whoever shares the old one sees no change.
  void CopyFrom(const Table& table) { _table = std::make_shared<Table>(table); }

 protected:
  std::string _name;
  std::shared_ptr<Table> _table = std::make_shared<Table>();
};

// Sections by their names.
template <class S>
class Sections {
 public:
  explicit Sections(const std::string& key) : Sections(key, key) {}
  Sections(std::string key, std::string label) : _key(std::move(key)), _label(std::move(label)) {}

  const std::string& Key() const { return _key; }
  const std::string& Label() const { return _label; }
  int Count() const { return int(_sections->size()); }
  bool ContainsSection(const std::string& keyName) const { return _sections->contains(keyName); }
  std::shared_ptr<S> operator[](const std::string& sectionName) const {  // null when absent
    return ContainsSection(sectionName) ? _sections->at(sectionName) : nullptr;
  }
  auto begin() const { return _sections->begin(); }
  auto end() const { return _sections->end(); }

  // False, and nothing changes, when the name is taken.
  bool AddSection(const std::string& keyName) {
    return _sections->try_emplace(keyName, Named(keyName)).second;
  }
  // Files under the section's own name, so two sections without a name compete for the empty key.
  bool AddSection(std::shared_ptr<S> section) {
    return _sections->try_emplace(section->SectionName(), section).second;
  }
  // Replaces what is there and does not rename the section, so its own name may differ from the
  // key.
  void Set(const std::string& sectionName, std::shared_ptr<S> section) {
    _sections->insert_or_assign(sectionName, std::move(section));
  }
  // A section that is there gets a copy of the table, a new one the table itself.
  void SetSection(const std::string& sectionName, std::shared_ptr<typename S::Table> table) {
    // The call both tests the name and creates the section: a first table for "a" is shared, a
    // second one for "a" is copied.
    if (AddSection(sectionName))
      _sections->at(sectionName)->Share(std::move(table));
    else
      _sections->at(sectionName)->CopyFrom(*table);
  }

  static std::shared_ptr<S> Named(const std::string& name) {
    auto section = std::make_shared<S>();
    section->SetSectionName(name);
    return section;
  }

 protected:
  using SectionTable = engine::OrderedMap<std::string, std::shared_ptr<S>>;
  std::string _key, _label;
  std::shared_ptr<SectionTable> _sections = std::make_shared<SectionTable>();
};

}  // namespace VEXL
