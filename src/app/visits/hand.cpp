#include "app/visits/hand.hpp"

#include <stdexcept>

#include "app/visits/inspection.hpp"
#include "app/visits/sight.hpp"
#include "engine/base/number_text.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/controls/slider.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/text.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::app {

using engine::SceneObject;
using engine::Vector2;

// ---- names

// "menu/header" and "header" both end in "header"; the answer is what stands before it.
static std::optional<std::string_view> Before(std::string_view path, std::string_view name) {
  if (name.empty() || !path.ends_with(name)) return {};
  path.remove_suffix(name.size());
  if (path.empty()) return path;
  if (!path.ends_with('/')) return {};
  return path.substr(0, path.size() - 1);
}

static bool LiesIn(const SceneObject* object, std::string_view path) {
  for (const SceneObject* around = object; around && !path.empty(); around = around->Parent())
    path = Before(path, around->Name()).value_or(path);
  return path.empty() || path == engine::scenes::Path(object->OwnScene());
}

static bool IsCalled(const SceneObject* object, std::string_view name, std::string_view path) {
  auto around = Before(path, name);
  return around && LiesIn(object, *around);
}

static bool HasName(const SceneObject* object, std::string_view path) {
  if (IsCalled(object, object->Name(), path)) return true;
  auto* text = object->Get<engine::Text>();
  if (!text) return false;
  auto* words = object->Get<TextParser>();
  return IsCalled(object, text->GetText(), path) || (words && IsCalled(object, words->GetKey().Key, path));
}

// The words of a control within this one are not its own. A field's hint names it while it is hidden too.
static bool HasWords(const SceneObject* object, std::string_view path, bool hiddenToo) {
  if (object->Get<engine::Text>() && HasName(object, path)) return true;
  return std::ranges::any_of(object->Children(), [&](SceneObject* child) {
    return (hiddenToo || child->IsShown()) && !Sight::IsControl(child) && HasWords(child, path, hiddenToo);
  });
}

// Controls first, then other objects, which may hold one.
static std::vector<SceneObject*> AllCalled(const Sight& sight, std::string_view path) {
  std::vector<SceneObject*> controls, others;
  for (SceneObject* object : sight.Objects()) {
    bool isControl = Sight::IsControl(object);
    if (HasName(object, path) || (isControl && HasWords(object, path, object->Get<engine::InputField>())))
      (isControl ? controls : others).push_back(object);
  }
  controls.insert(controls.end(), others.begin(), others.end());
  return controls;
}

// ---- looking

static std::optional<Vector2> FindPlace(std::string_view path, decltype(&Sight::PlaceToTap) placeOn) {
  Sight sight;
  for (SceneObject* object : AllCalled(sight, path))
    if (auto place = (sight.*placeOn)(object)) return place;
  return {};
}

static std::vector<SceneObject*> AllSeen(const Sight& sight, std::string_view path) {
  std::vector<SceneObject*> seen = sight.Objects();
  std::erase_if(seen, [&](SceneObject* object) { return !HasName(object, path) || !sight.Sees(object); });
  return seen;
}

bool Hand::CanTap(std::string_view control) const {
  return FindPlace(control, &Sight::PlaceToTap).has_value();
}

bool Hand::CanDrag(std::string_view thing) const {
  return FindPlace(thing, &Sight::PlaceToDrag).has_value();
}

bool Hand::IsDisabled(std::string_view control) const {
  Sight sight;
  return std::ranges::any_of(AllCalled(sight, control), [&](SceneObject* object) {
    return Sight::IsDisabled(object) && sight.Sees(object);
  });
}

int Hand::Count(std::string_view thing) const {
  std::vector<SceneObject*> seen = AllSeen(Sight(), thing);
  auto oneWithinTheOther = [](SceneObject* outer, SceneObject* inner) {
    return engine::IsWithin(inner, outer);
  };
  return int(std::unique(seen.begin(), seen.end(), oneWithinTheOther) - seen.begin());
}

static std::vector<engine::Text*> TextsOf(std::string_view thing) {
  Sight sight;
  std::vector<engine::Text*> texts;
  for (SceneObject* object : AllSeen(sight, thing))
    for (engine::Text* text : sight.Texts())
      if (engine::IsWithin(text->Owner(), object) && sight.Sees(text->Owner())) texts.push_back(text);
  return texts;
}

std::optional<std::string> Hand::TextOf(std::string_view thing) const {
  std::vector<engine::Text*> texts = TextsOf(thing);
  return texts.empty() ? std::nullopt : std::optional(texts.front()->GetText());
}

// Any kind of space may stand between its thousands.
static std::optional<int64_t> FirstNumberIn(std::string_view words) {
  size_t start = words.find_first_of("0123456789");
  if (start == words.npos) return {};
  bool isNegative = words.substr(0, start).ends_with("-") || words.substr(0, start).ends_with("−");
  std::string digits = isNegative ? "-" : "";
  for (words.remove_prefix(start); !words.empty() && std::isdigit(uint8_t(words.front()));) {
    digits += words.front();
    words.remove_prefix(1);
    for (std::string_view space : {" ", "\u00A0", "\u202F"})
      if (words.starts_with(space)) words.remove_prefix(space.size());
  }
  return engine::ParseLong(digits);
}

std::optional<int64_t> Hand::NumberOf(std::string_view thing) const {
  for (engine::Text* text : TextsOf(thing))
    if (auto number = FirstNumberIn(WithoutTags(text->GetText()))) return number;
  return {};
}

Vector2 Hand::PlaceToTap(std::string_view control) const {
  if (auto place = FindPlace(control, &Sight::PlaceToTap)) return *place;
  throw std::runtime_error(std::string(control) + " can't be tapped");
}

Vector2 Hand::PlaceToDrag(std::string_view thing) const {
  if (auto place = FindPlace(thing, &Sight::PlaceToDrag)) return *place;
  throw std::runtime_error(std::string(thing) + " can't be dragged");
}

// ---- doing

template <class Control>
static Control* ControlAt(Vector2 place, std::string_view path) {
  for (SceneObject* object = engine::FindTapped(place); object; object = object->Parent())
    if (auto* control = object->Get<Control>()) return control;
  throw std::runtime_error(std::string(path) + " is no " + engine::TypeName<Control>());
}

void Hand::Tap(std::string_view control) {
  Vector2 place = PlaceToTap(control);
  finger.Press(place);
  finger.Release(place);
}

void Hand::Write(std::string_view field, const std::string& text) {
  auto* input = ControlAt<engine::InputField>(PlaceToTap(field), field);
  Tap(field);
  input->SetText("");
  engine::Engine::Current().GetInput().Type(text);
}

// It takes the handle by its middle, and first moves aside so that the shortest way is a drag too.
void Hand::Slide(std::string_view slider, float part) {
  constexpr float kAside = 20;
  auto* control = ControlAt<engine::Slider>(PlaceToTap(slider), slider);
  engine::Rect track = control->Owner()->LocalRect();
  bool isUpright = control->_direction == engine::Direction::BottomToTop;
  auto placeOf = [&](float share) {
    return control->Owner()->LocalToWorld()(isUpright
                                                ? Vector2{track.Center().x, track.y + share * track.height}
                                                : Vector2{track.x + share * track.width, track.Center().y});
  };
  float now = (control->Value() - control->_least) / (control->_most - control->_least);
  finger.Press(placeOf(std::clamp(now, 0.001f, 0.999f)));
  finger.Move(placeOf(now) + (isUpright ? Vector2{kAside, 0} : Vector2{0, kAside}));
  finger.Release(placeOf(part <= 0 ? -0.1f : part >= 1 ? 1.1f : part));
}

void Hand::Press(engine::Key key) {
  engine::Input& input = engine::Engine::Current().GetInput();
  input.Press(key);
  input.Release(key);
}

}  // namespace zolvek::app
