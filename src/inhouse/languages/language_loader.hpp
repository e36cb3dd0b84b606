#pragma once
#include "inhouse/languages/translations.hpp"
#include "inhouse/manager.hpp"

namespace VEXL {

// Fills the language manager from the server. In local mode, which holds at first, it asks for no
// translation.
class LanguageLoader : public Manager<LanguageLoader> {
 public:
  static constexpr const char* ServerClass = "LanguageManager";
  static constexpr const char* TextureLoadMethod = "LoadTexture";

  Texts languageList;  // the languages' labels
  std::string languagesFolder;
  std::string moduleSection;  // becomes current when the list has come

  void Init(bool localLoad);  // from now on it answers the manager's queries
  void LoadList(const engine::Value& parameter = {});
  void OnLoadListLocal(const engine::Value& list) const;
  void LoadTranslation(const std::string& queryLanguage, const std::string& section);
  std::string GetLanguageLabel(const std::string& key) const;

  bool UseLocal() const { return _useLocalFiles; }
  bool TranslationLoaded() const { return _translationLoaded; }
  const std::string& TranslationsExtensions() const { return _translationsExtensions; }
  void SetTranslationsExtensions(std::string extension);

 private:
  void OnQueryLanguage(const std::string& language, const std::string& section);
  void OnLoadListRemote(const engine::Value& reply);
  void OnGetTranslation(const engine::Value& reply);

  std::string _translationsExtensions = ".txt";
  std::pair<std::string, std::string> _wanted;  // the language and section that are to become current
  bool _useLocalFiles = true, _translationLoaded = false;
};

}  // namespace VEXL
