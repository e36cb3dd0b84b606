#pragma once
#include <vector>

#include "inhouse/languages/translations.hpp"
#include "inhouse/manager.hpp"

namespace VEXL {

// Texts by language, section and key. A key without a text stands for itself.
class LanguageManager : public Manager<LanguageManager> {
 public:
  using Text = const std::string&;
  using LanguageEvent = engine::Event<Text, Text>;  // with the language and the section
  LanguageEvent TranslationChanged;                 // they are loaded, and now current
  LanguageEvent QueryLanguage;                      // they are wanted, but not loaded
  std::string ReplacedTag = "%tag";

  // ---- what is current
  Text Language() const { return _currLanguage; }
  Text Module() const { return _module; }
  void SetLanguage(Text language);
  void SetModule(Text sectionName);
  void Change(std::string language, std::string sectionName);

  // ---- filling; texts for a language that was never added throw
  bool AddLanguage(Text newLanguage);  // false when it is known
  void AddLanguages(const std::vector<std::string>& newLanguages);
  void AddTranslation(Text language, Text sectionName, Text key, Text value, bool replaced);
  void AddTranslations(Text language, Text sectionName, std::shared_ptr<Texts> pairs, bool replaced);

  // ---- labels: a backslash and an "n" in them make a new line
  std::string GetLabel(Text key) const;
  std::string GetLabel(Text key, Text sectionName) const;
  std::string GetLabels(Text oneKey, Text twoKey, Text spliter) const;
  std::string GetLabels(Text oneKey, Text twoKey, Text spliter, Text sectionName) const;
  std::string GetReplacedLabel(Text key, Text tag) const;
  std::string GetReplacedLabel(Text key, Text tag, Text sectionName) const;
  Texts GetTranslations(Text sectionName, Text language, Text partKey) const;  // whose keys hold that part

  // ---- as they are stored
  std::string operator[](Text key) const;
  Texts GetTranslations() const { return GetTranslations(_module); }
  Texts GetTranslations(Text sectionName) const { return GetTranslations(sectionName, _currLanguage); }
  Texts GetTranslations(Text sectionName, Text language) const;
  std::vector<std::string> Languages() const;
  auto begin() const { return Cache.begin(); }
  auto end() const { return Cache.end(); }

 private:
  std::shared_ptr<UTranslationSection> Find(Text language, Text sectionName) const;

  engine::OrderedMap<std::string, UTranslationLanguage> Cache;
  std::vector<std::string> _modules;  // every section's name met so far
  std::string _currLanguage, _module;
  std::shared_ptr<UTranslationSection> _translation;  // the last that was current and loaded
};

}  // namespace VEXL
