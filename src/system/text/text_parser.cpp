/*
 * Connects a text field with a state object that builds its words. The component keeps the key and
 * the variables itself and passes each change on to the state, so a state made later starts with
 * the same values. A change shows only after LoadText, which does nothing while the state counts
 * its text as loaded. When the language changes, the message hub calls UpdateText, which clears
 * that mark and loads again.
 */
#include "system/text/text_parser.hpp"

#include "engine/base/log.hpp"
#include "engine/ui/text.hpp"
#include "skin/symbols.hpp"
#include "skin/words.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/text/dynamic_text_state.hpp"
#include "system/text/message_language_change.hpp"
#include "system/text/parser_dictionary_settings.hpp"
#include "system/text/static_text_state.hpp"

TextParser::TextParser() = default;
TextParser::~TextParser() = default;

// ---- states

template <class Kind>
void TextParser::ChangeStateTo() {
  if (!_parserDictionarySettings) _parserDictionarySettings = &MarkupDictionary();
  if (!_textPlaceholder) _textPlaceholder = Get<engine::Text>();
  // The new state replaces the old one and starts as not loaded, with copies of the key and the
  // variables.
  _actualState =
      std::make_unique<Kind>(_parserDictionarySettings.get(), _textPlaceholder.get(), _key, _textVariables);
}

void TextParser::ChangeStateToDynamicTextState() {
  ChangeStateTo<DynamicTextState>();
}
void TextParser::ChangeStateToStaticTextState() {
  ChangeStateTo<StaticTextState>();
}
void TextParser::ChangeStateToHardStaticTextState() {
  ChangeStateTo<HardStaticTextState>();
}

void TextParser::ChangeToConfiguredState() {
  if (_startHasADynamicText)
    ChangeStateToDynamicTextState();
  else
    ChangeStateToStaticTextState();
  _hasBeenInitialized = true;
}

void TextParser::Build() {
  // Clearing the flag makes Initialize build a fresh state even if there is one.
  _hasBeenInitialized = false;
  InitializeMessengerHub();
  Initialize();
}

void TextParser::Initialize() {
  if (!_hasBeenInitialized) ChangeToConfiguredState();
}

void TextParser::ForceInitialize() {
  // Looks at the state and not at the flag, so unlike Initialize it keeps a hard state that
  // ChangeToHardParsedText has set.
  if (!_actualState) ChangeToConfiguredState();
}

TextState& TextParser::State() {
  ForceInitialize();
  return *_actualState;
}

// ---- what is shown

void TextParser::PassKey(ServerKey key) {
  // Stored before the state is checked, so that a state made later still gets the key.
  _key = std::move(key);
  if (_actualState)
    _actualState->ChangeKey(_key);
  else
    engine::LogError("key state null ?");
}

void TextParser::ChangeKey(const std::string& key, const std::string& defaultText) {
  if (!key.empty() || !defaultText.empty()) ChangeKeyNoCheck(key, defaultText);
}

void TextParser::ChangeKeyNoCheck(const std::string& key, const std::string& defaultText) {
  PassKey({key, defaultText});
}

void TextParser::ChangeKey(const ServerKey& newKey) {
  if (newKey.IsValid()) PassKey(newKey);
}

void TextParser::SetKeyToEmpty() {
  // PassKey needs a state, or it logs an error. The empty key then makes UpdateText leave the
  // field alone.
  if (!_actualState) Build();
  PassKey({});
  SetHardText("");
}

void TextParser::SetVariablesInTextTo(TextVariables textVariables) {
  _textVariables = std::move(textVariables);
  State().SetVariablesTo(_textVariables);
}

void TextParser::LoadText() {
  State().LoadText();
}

void TextParser::ChangeDynamicKeyAndLoad(const std::string& key, const std::string& defaultText,
                                         TextVariables variables) {
  Build();
  // If both texts are empty the old key stays, and its text is loaded with the new variables.
  ChangeKey(key, defaultText);
  SetVariablesInTextTo(std::move(variables));
  LoadText();
}

void TextParser::ChangeDynamicKeyAndLoad(const ServerKey& key, TextVariables variables) {
  // Goes through the two strings, so a key with only one part filled is accepted here, though
  // ChangeKey(const ServerKey&) would ignore it.
  ChangeDynamicKeyAndLoad(key.Key, key.Default, std::move(variables));
}

void TextParser::ChangeDynamicTextWithoutKey(const std::string& defaultText, TextVariables variables) {
  // The text serves as its own key, so a lookup that finds nothing falls back on the same words.
  ChangeDynamicKeyAndLoad(defaultText, defaultText, std::move(variables));
}

void TextParser::ChangeToHardParsedText(const std::string& text, TextVariables variables) {
  _hasBeenInitialized = false;
  InitializeMessengerHub();
  ChangeStateToHardStaticTextState();
  // Without the check an empty text gets through as well and clears the field.
  ChangeKeyNoCheck(text, text);
  SetVariablesInTextTo(std::move(variables));
  LoadText();
}

void TextParser::SetHardText(const std::string& text) {
  if (!_textPlaceholder) _textPlaceholder = Get<engine::Text>();
  _textPlaceholder->SetText(text);
}

const std::string& TextParser::GetText() {
  // This is the state's text: a later SetHardText doesn't change it, and line breaks are still a
  // backslash and an n.
  return State().Text();
}

// ---- the language

void TextParser::InitializeMessengerHub() {
  // Subscribes only once; if there was no hub yet, the next call tries again.
  if (_messengerHub) return;
  _messengerHub = zolvek::system::Get<zolvek::system::MessageHub>();
  if (_messengerHub) _messengerHub->Subscribe<MessageLanguageChange>(this, &TextParser::UpdateText);
}

// What others have written into the field stays.
void TextParser::UpdateText(const MessageLanguageChange&) {
  if (State().IsKeyInvalid() || !State().IsShown()) return;
  // Without this LoadText would return at once and keep the old language.
  State().ResetHasTextBeenLoaded();
  LoadText();
}

void TextParser::OnEnable() {
  // A dynamic text waits until code has given it its key and variables.
  if (_startHasADynamicText) return;
  InitializeMessengerHub();  // a screen that closes at once has no first frame until it is opened
  Initialize();
  LoadText();
}

void TextParser::OnFirstFrame() {
  InitializeMessengerHub();
  Initialize();
}

// ---- scenes

TextParser* DynamicText(engine::Text* text) {
  // The flag has to be set before the parser picks its state, or the text would be handled as a
  // fixed one.
  return text->Owner()->AddWith<TextParser>([text](TextParser& parser) {
    parser._textPlaceholder = text;
    parser._startHasADynamicText = true;
  });
}

static void ShowInLanguage(engine::Text* text, const skin::Words& words) {
  // A parser that is already there is used again, so that two of them don't write into the same
  // field.
  auto* parser = text->Get<TextParser>();
  if (!parser) parser = text->Owner()->Add<TextParser>();
  parser->ChangeDynamicKeyAndLoad(words.key, words.french);
}

void RegisterTexts(zolvek::system::scene::Registration&) {
  symbol::RegisterInlinePictures();
  skin::SetWordsShower(ShowInLanguage);
}
