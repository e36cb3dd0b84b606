#pragma once
#include "engine/object/object.hpp"

namespace zolvek::controller {

// The player has left the screens that follow a match: the menu may show what has waited.
struct ExitEndGameMenuMessage {
  const engine::Object* Sender = nullptr;
};

}  // namespace zolvek::controller
