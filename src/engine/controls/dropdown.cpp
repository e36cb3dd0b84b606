#include "engine/controls/dropdown.hpp"

#include <algorithm>

#include "engine/controls/button.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/pointer.hpp"
#include "engine/ui/text.hpp"

namespace engine {

Dropdown::~Dropdown() = default;

void Dropdown::OnFirstFrame() {
  if (_list && !_open) _list->SetActive(false);
  Show();
}

void Dropdown::SetValue(int value) {
  int before = _value;
  SetValueSilently(value);
  if (_value != before) _changed(_value);
}

void Dropdown::SetValueSilently(int value) {
  _value = std::clamp(value, 0, std::max(0, int(_options.size()) - 1));
  Show();
}

void Dropdown::SetOptions(std::vector<std::string> options) {
  Close();
  _options = std::move(options);
  SetValueSilently(_value);
}

void Dropdown::Show() {
  if (_caption) _caption->SetText(_options.empty() ? "" : _options[size_t(_value)]);
}

void Dropdown::OnClick(const PointerEvent&) {
  _open ? Close() : Open();
}

void Dropdown::Open() {
  if (_open || !_list || !_buildOption) return;
  _open = true;
  for (int i = 0; i < int(_options.size()); ++i) {
    Button* option = Instantiate(_buildOption, Parent(_list.get()), _options[size_t(i)]);
    option->_clicked.Add(this, [this, i] {
      Close();
      SetValue(i);
    });
  }
  _list->SetActive(true);
  Engine::Current().GetInput()._touched.Add(this, &Dropdown::Touched);
}

void Dropdown::Close() {
  if (!_open) return;
  _open = false;
  Engine::Current().GetInput()._touched.Remove(this, &Dropdown::Touched);
  if (!_list) return;
  for (SceneObject* option : _list->Children()) Destroy(option);
  _list->SetActive(false);
}

void Dropdown::Touched(SceneObject* object) {
  if (!IsWithin(object, Owner()) && !IsWithin(object, _list.get())) Close();
}

}  // namespace engine
