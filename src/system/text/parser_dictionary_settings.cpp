/*
 * Fills the shared dictionary that turns bracketed words into sprite tags, and changes entries in
 * place.
 */
#include "system/text/parser_dictionary_settings.hpp"

void ParserDictionarySettings::ModifyKey(const std::string& key, std::string value) {
  // The check keeps a missing key from being added.
  if (IsKeyExisting(key)) _parserDictionary[key] = std::move(value);
}

ParserDictionarySettings& MarkupDictionary() {
  static engine::Ref<ParserDictionarySettings> dictionary;  // there is a new one in each run
  if (!dictionary)
    dictionary = &engine::AssetLibrary::Current().Add<ParserDictionarySettings>("markup", [](auto& made) {
      // Keys must be in lower case, because TextState::FindWord lowers a word before it looks:
      // "[Rouge]" finds "[rouge]".
      made._parserDictionary = {{"[cash]", "<sprite name=cash>"},   {"[vorn]", "<sprite name=vorn>"},
                                {"[rouge]", "<sprite name=ROUGE>"}, {"[bleu]", "<sprite name=BLEU>"},
                                {"[jaune]", "<sprite name=JAUNE>"}, {"[noir]", "<sprite name=NOIR>"},
                                {"[loup]", "<sprite name=loup>"}};
    });
  return *dictionary;
}
