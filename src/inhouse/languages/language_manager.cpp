#include "inhouse/languages/language_manager.hpp"

#include <algorithm>

namespace VEXL {

static std::string Replaced(std::string text, const std::string& part, const std::string& by) {
  if (part.empty()) return text;
  for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + by.size()))
    text.replace(at, part.size(), by);
  return text;
}

static std::string LabelIn(const std::shared_ptr<UTranslationSection>& section, const std::string& key) {
  return section && section->ContainsKey(key) ? Replaced((*section)[key], "\\n", "\n") : key;
}

std::shared_ptr<UTranslationSection> LanguageManager::Find(Text language, Text sectionName) const {
  return Cache.contains(language) ? Cache.at(language)[sectionName] : nullptr;
}

void LanguageManager::SetLanguage(Text language) {
  if (language == _currLanguage) return;
  AddLanguage(language);
  Change(language, _module);
}

void LanguageManager::SetModule(Text sectionName) {
  if (sectionName == _module) return;
  if (std::ranges::count(_modules, sectionName) == 0 && Cache.contains(_currLanguage)) {
    _modules.push_back(sectionName);
    UTranslationLanguage& record = Cache.at(_currLanguage);
    if (record.AddSection(sectionName)) record[sectionName]->isAwaited = true;
  }
  Change(_currLanguage, sectionName);
}

void LanguageManager::Change(std::string language, std::string sectionName) {
  _currLanguage = language;
  _module = sectionName;
  auto section = Find(language, sectionName);
  if (section) _translation = section;
  bool isLoaded = section && (section->Count() > 0 || !section->isAwaited);
  (isLoaded ? TranslationChanged : QueryLanguage)(language, sectionName);
}

bool LanguageManager::AddLanguage(Text newLanguage) {
  return Cache.try_emplace(newLanguage, newLanguage).second;
}

void LanguageManager::AddLanguages(const std::vector<std::string>& newLanguages) {
  for (Text language : newLanguages) AddLanguage(language);
}

void LanguageManager::AddTranslation(Text language, Text sectionName, Text key, Text value, bool replaced) {
  if (Cache.at(language).AddSection(sectionName)) _modules.push_back(sectionName);
  auto section = Find(language, sectionName);
  if (replaced || !section->ContainsKey(key)) section->SetTranslation(key, value);
}

void LanguageManager::AddTranslations(Text language, Text sectionName, std::shared_ptr<Texts> pairs,
                                      bool replaced) {
  UTranslationLanguage& record = Cache.at(language);
  if (!record.ContainsSection(sectionName))
    _modules.push_back(sectionName);
  else if (!replaced)
    return;
  record.Set(sectionName, UTranslationLanguage::Named(sectionName));
  record[sectionName]->Share(std::move(pairs));
}

std::string LanguageManager::GetLabel(Text key) const {
  return LabelIn(_translation, key);
}

std::string LanguageManager::GetLabel(Text key, Text sectionName) const {
  return LabelIn(Find(_currLanguage, sectionName), key);
}

std::string LanguageManager::GetLabels(Text oneKey, Text twoKey, Text spliter) const {
  return GetLabel(oneKey) + spliter + GetLabel(twoKey);
}

std::string LanguageManager::GetLabels(Text oneKey, Text twoKey, Text spliter, Text sectionName) const {
  return GetLabel(oneKey, sectionName) + spliter + GetLabel(twoKey, sectionName);
}

std::string LanguageManager::GetReplacedLabel(Text key, Text tag) const {
  return Replaced(GetLabel(key), ReplacedTag, tag);
}

std::string LanguageManager::GetReplacedLabel(Text key, Text tag, Text sectionName) const {
  return Replaced(GetLabel(key, sectionName), ReplacedTag, tag);
}

Texts LanguageManager::GetTranslations(Text sectionName, Text language, Text partKey) const {
  Texts found;
  if (auto section = Find(language, sectionName))
    for (auto& [key, text] : *section)
      if (key.find(partKey) != std::string::npos) found[key] = LabelIn(section, key);
  return found;
}

std::string LanguageManager::operator[](Text key) const {
  auto section = Find(_currLanguage, _module);
  return section ? (*section)[key] : key;
}

Texts LanguageManager::GetTranslations(Text sectionName, Text language) const {
  auto section = Find(language, sectionName);
  return section ? section->Translations() : Texts();
}

std::vector<std::string> LanguageManager::Languages() const {
  std::vector<std::string> keys;
  for (auto& [key, language] : Cache) keys.push_back(key);
  return keys;
}

}  // namespace VEXL
