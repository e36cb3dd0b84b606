#include "engine/input/input.hpp"

namespace engine {

void Input::Press(Key key) {
  if (!IsDown(key)) _fresh.set(size_t(key));
  _down.set(size_t(key));
  _pressed(key);
}

void Input::Release(Key key) {
  _down.reset(size_t(key));
}

void Input::NextFrame() {
  _wentDown = _fresh;
  _fresh.reset();
}

}  // namespace engine
