#include "app/visits/inspection.hpp"

#include <algorithm>
#include <cmath>

#include "app/visits/sight.hpp"
#include "engine/controls/button.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/object/scene.hpp"
#include "engine/ui/text.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::app {

using engine::SceneObject;
using engine::Text;

// ---- names

static std::string KeyOrWords(const Text* text) {
  auto* parser = text->Get<TextParser>();
  return parser && !parser->GetKey().Key.empty() ? parser->GetKey().Key : text->GetText();
}

static std::string OwnName(const SceneObject* object) {
  if (!object->Name().empty()) return object->Name();
  for (const Text* text : object->GetAll<Text>(object->Get<engine::InputField>() != nullptr))
    if (std::string name = KeyOrWords(text); !name.empty()) return name;
  engine::Vector2 middle = object->LocalToWorld()(object->LocalRect().Center());
  return "(without a name, " + std::to_string(std::lround(middle.x)) + " from the left and " +
         std::to_string(std::lround(middle.y)) + " from the bottom)";
}

std::string NameOf(const SceneObject* object) {
  std::string name = OwnName(object), scene = engine::scenes::Path(object->OwnScene());
  for (const SceneObject* around = object->Parent(); around; around = around->Parent())
    if (!around->Name().empty() && around->Name() != scene && around->Name() != "canvas")
      name = around->Name() + "/" + name;
  return scene + "/" + name;
}

// Not what the player is typing.
static std::vector<Text*> TextsOfTheGame(const Sight& sight) {
  std::vector<Text*> texts = sight.Texts();
  for (SceneObject* control : sight.Controls())
    if (auto* field = control->Get<engine::InputField>()) std::erase(texts, field->_label.get());
  std::erase_if(texts, [&](Text* text) { return !sight.Sees(text->Owner()); });
  return texts;
}

std::string DescribeScreen() {
  Sight sight;
  std::string description = "To tap:";
  for (SceneObject* control : sight.Controls())
    if (sight.PlaceToTap(control)) description += "\n  " + NameOf(control);
  description += "\nTo read:";
  for (Text* text : TextsOfTheGame(sight))
    description += "\n  " + NameOf(text->Owner()) + ": \"" + text->GetText() + "\"";
  return description;
}

// ---- texts

std::string WithoutTags(std::string text) {
  for (size_t end; (end = text.find('>', text.find('<'))) != text.npos;) {
    size_t start = text.find('<');
    text.erase(start, end + 1 - start);
  }
  return text;
}

static std::string Finding(const Text* text, const std::string& what) {
  return NameOf(text->Owner()) + ": \"" + text->GetText() + "\" " + what;
}

Findings TextsThatDoNotFit(const Sight& sight) {
  Findings findings;
  for (Text* text : TextsOfTheGame(sight)) {
    engine::Vector2 box = text->Owner()->Size();
    float shrunk = text->ShownSize() / text->Style().size;
    float needed =
        shrunk * (text->IsWrapped() ? text->PreferredHeight(box.x / shrunk) : text->PreferredWidth());
    float room = text->IsWrapped() ? box.y : box.x;
    if (needed > room + 1)
      findings.push_back(Finding(text, "is " + std::to_string(std::lround(needed)) +
                                           (text->IsWrapped() ? " high" : " wide") + ", its box " +
                                           std::to_string(std::lround(room))));
  }
  return findings;
}

// Keys are capitals and digits with an underscore, mostly at their start.
static bool HoldsKey(std::string_view words) {
  auto isOfWord = [](char c) { return std::isalnum(uint8_t(c)) || c == '_'; };
  for (auto start = words.begin(); start != words.end();) {
    auto end = std::find_if_not(start, words.end(), isOfWord);
    std::string_view word(start, end);
    bool isCapitals = std::ranges::any_of(word, ::isupper) && std::ranges::none_of(word, ::islower);
    if (isCapitals && word.find('_') != word.npos) return true;
    start = std::find_if(end, words.end(), isOfWord);
  }
  return false;
}

static bool HoldsPlaceholder(std::string_view words) {
  for (size_t at = 0; (at = words.find('{', at)) != words.npos; ++at)
    if (at + 2 < words.size() && words[at + 2] == '}') return true;
  return false;
}

Findings KeysShownRaw(const Sight& sight) {
  Findings findings;
  for (Text* text : TextsOfTheGame(sight)) {
    std::string words = WithoutTags(text->GetText());
    if (HoldsKey(words)) findings.push_back(Finding(text, "shows a key"));
    if (HoldsPlaceholder(words)) findings.push_back(Finding(text, "is not filled in"));
  }
  return findings;
}

// ---- buttons

// Another component of its object may take the clicks.
static bool LeadsNowhere(const SceneObject* control) {
  auto* button = control->Get<engine::Button>();
  if (!button || !button->_clicked.Empty() || !button->Clicked().Empty()) return false;
  return std::ranges::none_of(control->Components(), [&](auto& other) {
    return other.get() != button && other->Handles(engine::Overrides::Click);
  });
}

Findings ButtonsThatLeadNowhere(const Sight& sight) {
  Findings findings;
  for (SceneObject* control : sight.Controls())
    if (LeadsNowhere(control) && sight.PlaceToTap(control))
      findings.push_back(NameOf(control) + ": nothing is bound to this button");
  return findings;
}

}  // namespace zolvek::app
