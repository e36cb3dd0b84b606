#pragma once
#include <memory>

#include "engine/names.hpp"
#include "engine/object/component.hpp"
#include "system/names.hpp"
#include "system/text/server_key.hpp"

class TextState;
struct MessageLanguageChange;

// Stands beside a text of a screen, shows the words of its key there, and follows the player's language.
//
// Fixed texts get one from the skin. Where code fills in names and numbers, the scene marks the text with
// DynamicText, and the screen writes:
//   _price->ChangeDynamicKeyAndLoad("_BUY_FOR", "Obtenir {X} pour {Y} [vorn] ?", {name, price});
class TextParser final : public engine::Component {
 public:
  // set in the scene
  engine::Ref<ParserDictionarySettings> _parserDictionarySettings;  // empty: the one that all texts use
  engine::Ref<engine::Text> _textPlaceholder;                       // empty: the text of the same object
  ServerKey _key;
  bool _startHasADynamicText = false;  // it takes variables, and is shown when code loads it

  TextParser();
  ~TextParser() override;

  // ---- in one call: a key and its variables, or a text that has no key
  void ChangeDynamicKeyAndLoad(const std::string& key, const std::string& defaultText,
                               TextVariables variables = {});
  void ChangeDynamicKeyAndLoad(const ServerKey& key, TextVariables variables = {});
  void ChangeDynamicTextWithoutKey(const std::string& defaultText, TextVariables variables = {});
  // Shows the text with the dictionary's words only, as for "120 [vorn]".
  void ChangeToHardParsedText(const std::string& text, TextVariables variables = {});
  void SetHardText(const std::string& text);  // as it is

  // ---- step by step: Build, then a key or variables, then LoadText
  void Build();
  void Initialize();
  void ForceInitialize();
  void InitializeMessengerHub();
  void SetVariablesInTextTo(TextVariables textVariables);
  void ChangeKey(const std::string& key, const std::string& defaultText);  // ignored when both are empty
  void ChangeKeyNoCheck(const std::string& key, const std::string& defaultText);
  void ChangeKey(const ServerKey& newKey);  // ignored unless it is valid
  void SetKeyToEmpty();
  void LoadText();

  void ChangeStateToDynamicTextState();
  void ChangeStateToStaticTextState();
  void ChangeStateToHardStaticTextState();

  const std::string& GetText();
  const ServerKey& GetKey() const { return _key; }
  engine::Text* GetTextComponent() const { return _textPlaceholder.get(); }
  void UpdateText(const MessageLanguageChange& message);

  void OnEnable() override;
  void OnFirstFrame() override;

 private:
  template <class Kind>
  void ChangeStateTo();
  void ChangeToConfiguredState();
  TextState& State();  // made when there is none yet
  void PassKey(ServerKey key);

  std::unique_ptr<TextState> _actualState;
  engine::Ref<zolvek::system::MessageHub> _messengerHub;  // the one it listens to
  bool _hasBeenInitialized = false;
  TextVariables _textVariables;
};

// For scenes: the parser of a text whose key and variables come from code.
TextParser* DynamicText(engine::Text* text);

// From then on, all words that the skin shows follow the language.
void RegisterTexts(zolvek::system::scene::Registration& registration);
