#pragma once
#include <bitset>
#include <string>

#include "engine/base/math.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"

namespace engine {

enum class Key { Escape, Enter, Tab, Backspace, Delete, Left, Right, Home, End, MarkAll, Count };

// The keys and the typed text. The window tells what happens, or a test does; it counts from the next frame
// on. The running engine has one: Engine::Current().GetInput().
class Input {
 public:
  bool IsDown(Key key) const { return _down[size_t(key)]; }
  bool WentDown(Key key) const { return _wentDown[size_t(key)]; }  // in this frame

  void Press(Key key);  // again for each repeat while it is held
  void Release(Key key);
  void Type(const std::string& text) { _typed(text); }  // or paste
  void NextFrame();

  Event<Key> _pressed;  // repeats too
  Event<const std::string&> _typed;
  Event<SceneObject*> _touched;  // the pointer went down on this object, or on none

  // While a field is edited the window shows the phone's keyboard, and keeps this place free of it.
  bool _wantsText = false;
  Rect _textPlace;  // canvas units, Y up

 private:
  using Keys = std::bitset<size_t(Key::Count)>;
  Keys _down, _wentDown, _fresh;
};

}  // namespace engine
