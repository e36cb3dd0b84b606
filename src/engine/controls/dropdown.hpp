#pragma once
#include <string>
#include <vector>

#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"

namespace engine {

class Button;
class Text;

// One choice out of a list that opens when it is tapped.
class Dropdown : public Component {
 public:
  ~Dropdown() override;
  // ---- set by the scene
  Ref<Text> _caption;      // the chosen option
  Ref<SceneObject> _list;  // parent of the options, hidden while closed; usually with a layout
  Button* (*_buildOption)(Parent list, const std::string& text) = nullptr;

  Event<int> _changed;
  int Value() const { return _value; }
  void SetValue(int value);
  void SetValueSilently(int value);
  const std::vector<std::string>& Options() const { return _options; }
  void SetOptions(std::vector<std::string> options);
  bool IsOpen() const { return _open; }
  void Open();
  void Close();

  void OnFirstFrame() override;
  void OnDisable() override { Close(); }
  void OnClick(const PointerEvent&) override;

 private:
  void Touched(SceneObject* object);
  void Show();
  std::vector<std::string> _options;
  int _value = 0;
  bool _open = false;
};

}  // namespace engine
