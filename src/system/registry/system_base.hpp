#pragma once
#include "engine/object/object.hpp"

namespace zolvek::system {

enum class SystemState { UNDEFINED = 0, NOTREADY = 1, INITIALIZING = 2, READY = 3 };

// The base of framework systems that are usable only from some moment on.
class ASystem : public engine::Object {
 public:
  SystemState CurrentState() const { return _currentState; }
  void SetCurrentState(SystemState state) { _currentState = state; }
  bool IsSystemReady() const { return _currentState == SystemState::READY; }

 private:
  SystemState _currentState = SystemState::NOTREADY;
};

}  // namespace zolvek::system
