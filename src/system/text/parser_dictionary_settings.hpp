#pragma once
#include <string>

#include "engine/object/asset.hpp"
#include "extension/utils/serializable_dictionary.hpp"

using ParserDictionary = inspectorDictionary::SerializableDictionaryBase<std::string, std::string>;

// Words with a meaning of their own in texts, such as "[cash]", and what is shown in their place. They are
// kept in lower case, with their brackets.
class ParserDictionarySettings : public engine::Asset {
 public:
  ParserDictionary _parserDictionary;

  const ParserDictionary& Dictionary() const { return _parserDictionary; }
  const std::string* GetValueFromKey(const std::string& key) const {  // null when there is none
    return _parserDictionary.TryGetValue(key);
  }
  bool IsKeyExisting(const std::string& key) const { return _parserDictionary.ContainsKey(key); }
  void AddKeyValuePair(const std::string& key, std::string value) {
    _parserDictionary.Add(key, std::move(value));
  }
  void ModifyKey(const std::string& key, std::string value);  // does nothing when there is none
  void RemoveKey(const std::string& key) { _parserDictionary.Remove(key); }
};

// The one that all texts use unless they are given another.
ParserDictionarySettings& MarkupDictionary();
