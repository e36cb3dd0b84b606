#include "app/visits/hand.hpp"

#include "engine/object/engine.hpp"
#include "engine/ui/button.hpp"
#include "engine/ui/input_field.hpp"
#include "engine/ui/toggle.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::app {

using engine::SceneObject;

static engine::Vector2 MiddleOf(const SceneObject* object) {
  return object->LocalToWorld()(object->LocalRect().Center());
}

static bool IsNamed(const SceneObject* control, std::string_view name) {
  auto hasKey = [&](TextParser* words) { return words->GetKey().Key == name; };
  return control->Name() == name || std::ranges::any_of(control->GetAll<TextParser>(true), hasKey);
}

template <class Control>
static SceneObject* FindFree(std::string_view name) {
  for (Control* control : engine::scenes::FindAll<Control>()) {
    SceneObject* object = control->Owner();
    if (IsNamed(object, name) && engine::IsWithin(engine::FindTapped(MiddleOf(object)), object))
      return object;
  }
  return nullptr;
}

static SceneObject* FindControl(std::string_view name) {
  for (auto* find : {FindFree<engine::Button>, FindFree<engine::InputField>, FindFree<engine::Toggle>})
    if (SceneObject* found = find(name)) return found;
  return nullptr;
}

bool Hand::CanTap(std::string_view control) const {
  return FindControl(control) != nullptr;
}

bool Hand::Reads(std::string_view key) const {
  return std::ranges::any_of(engine::scenes::FindAll<TextParser>(),
                             [&](TextParser* words) { return words->GetKey().Key == key; });
}

void Hand::Tap(std::string_view control) {
  SceneObject* object = FindControl(control);
  if (!object) throw std::runtime_error(std::string(control) + " can't be tapped");
  engine::Vector2 middle = MiddleOf(object);
  _pointer.Press(middle);
  _pointer.Release(middle);
}

void Hand::Write(std::string_view field, const std::string& text) {
  Tap(field);
  FindControl(field)->Get<engine::InputField>()->SetText("");
  engine::Engine::Current().GetInput().Type(text);
}

void Hand::Press(engine::Key key) {
  engine::Input& input = engine::Engine::Current().GetInput();
  input.Press(key);
  input.Release(key);
}

}  // namespace zolvek::app
