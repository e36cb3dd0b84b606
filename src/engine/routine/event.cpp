#include "engine/routine/event.hpp"

#include <algorithm>

namespace engine {

bool CallbackBase::operator==(const CallbackBase& other) const {
  return _owner == other._owner && _target == other._target && _function == other._function &&
         !std::memcmp(_method, other._method, sizeof _method);
}

bool EventBase::Empty() const {
  return !_callbacks ||
         std::none_of(_callbacks->begin(), _callbacks->end(), [](const CallbackBase& c) { return bool(c); });
}

static std::vector<CallbackBase>& Writable(std::shared_ptr<std::vector<CallbackBase>>& callbacks) {
  if (!callbacks)
    callbacks = std::make_shared<std::vector<CallbackBase>>();
  else if (callbacks.use_count() > 1)
    callbacks = std::make_shared<std::vector<CallbackBase>>(*callbacks);
  return *callbacks;
}

// Those whose objects have ended go before the list would grow: thousands may listen to one event.
void EventBase::Put(CallbackBase callback) {
  if (!callback) return;
  List& list = Writable(_callbacks);
  if (list.size() == list.capacity()) std::erase_if(list, [](const CallbackBase& other) { return !other; });
  list.push_back(std::move(callback));
}

void EventBase::Take(const CallbackBase& callback) {
  if (!_callbacks) return;
  List& list = Writable(_callbacks);
  auto found = std::find(list.begin(), list.end(), callback);
  if (found != list.end()) list.erase(found);
}

}  // namespace engine
