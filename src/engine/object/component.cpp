#include "engine/object/component.hpp"

#include "engine/object/engine.hpp"

namespace engine {

Component::~Component() = default;

SceneHandle Component::OwnScene() const {
  return _owner->OwnScene();
}

void Component::SetEnabled(bool enabled) {
  if (_enabled == enabled) return;
  _enabled = enabled;
  if (!_created) return;
  if (enabled && _owner->IsActiveInTree())
    Engine::Current().Start(this);
  else if (!enabled)
    Engine::Current().Stop(this);
}

void Component::Changed() const {
  if (_running) Engine::Current().NoteChange();
}

RoutineHandle Component::StartRoutine(Routine routine) {
  return Engine::Current().Routines().Start(std::move(routine), this);
}

void Component::StopRoutines() {
  Engine::Current().Routines().EndAllOf(this);
}

// ---- the lists of components that are called every frame

void CallbackList::Add(Component* component) {
  component->_place[_which] = int(_components.size());
  _components.push_back(component);
}

void CallbackList::Remove(Component* component) {
  int& place = component->_place[_which];
  if (place < 0) return;
  _components[size_t(place)] = nullptr;
  place = -1;
  ++_gaps;
}

void CallbackList::Call() {
  size_t count = _components.size();  // those added meanwhile wait for the next frame
  for (size_t i = 0; i < count; ++i)
    if (Component* component = _components[i]; component && component->_started)
      Guard(_name, [&] { (component->*_callback)(); });
  if (_gaps == 0) return;
  size_t kept = 0;
  for (Component* component : _components)
    if (component) {
      component->_place[_which] = int(kept);
      _components[kept++] = component;
    }
  _components.resize(kept);
  _gaps = 0;
}

}  // namespace engine
