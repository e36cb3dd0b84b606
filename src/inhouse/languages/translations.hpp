#pragma once
#include "engine/object/object.hpp"
#include "inhouse/sections.hpp"
#include "networking/vexl/managers/i_vexl_plugin.hpp"

namespace VEXL {

using Texts = engine::OrderedMap<std::string, std::string>;

class UTranslationSection : public Section<std::string> {
 public:
  bool isAwaited = false;  // nobody has answered yet with its texts
  std::string operator[](const std::string& keyName) const {
    return ContainsKey(keyName) ? _table->at(keyName) : keyName;
  }
  void SetTranslation(const std::string& key, const std::string& translation) {
    (*_table)[key] = translation;
  }
  void SetTranslation(const Texts& translations) { CopyFrom(translations); }
  bool AddTranslation(const std::string& key,
                      const std::string& translation) {  // false when the key is taken
    return _table->try_emplace(key, translation).second;
  }
  void RemoveKey(const std::string& keyName) { _table->erase(keyName); }
  Texts& Translations() const { return *_table; }
};

using UTranslationLanguage = Sections<UTranslationSection>;

struct ILanguageLibrary {
  virtual ~ILanguageLibrary() = default;
  virtual std::string Key() const = 0;
  virtual std::string Label() const = 0;
  virtual std::string Section() const = 0;
  virtual Texts Translation() const = 0;
};

// Russian, without any text so far.
class ULanguageLibraryRu : public engine::Object, public ILanguageLibrary, public IVexlPlugin {
 public:
  std::string Key() const override { return "ru"; }
  std::string Label() const override { return "Русский"; }
  std::string Section() const override { return ""; }
  Texts Translation() const override { return {}; }

  std::string PluginType() const override { return UPluginType::Language; }
};

}  // namespace VEXL
